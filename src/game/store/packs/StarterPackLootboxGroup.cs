/*
 * Stacks a lootbox picture over two lines of text for the guaranteed epic and rare parts. Build
 * makes the elements and hands out the group, and SpawnLootboxPic then fills them from the data of
 * one box.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The lootbox of a pack, and the parts that are in it for sure.</summary>
public sealed class StarterPackLootboxGroup : Component
{
    private const float BoxSize = 230;

    public required LootboxDisplay lootboxPic;
    public required TMProLocalizedLabel guaranteedEpicDisplay;
    public required TMProLocalizedLabel guaranteedRareDisplay;

    public static Element Build(out StarterPackLootboxGroup group)
    {
        var box = LootboxDisplay.Create(BoxSize);
        var (epic, rare) = (Guarantee(SubPartRarity.Epic, out var epicText), Guarantee(SubPartRarity.Rare, out var rareText));
        var column = Ui.Column(0, box, epic, rare).Aligned(0.5f);
        // The group sits on the column's own object, so SetActive hides the picture and both texts
        // together.
        group = column.Object.AddComponent(new StarterPackLootboxGroup
        {
            lootboxPic = box,
            guaranteedEpicDisplay = epicText,
            guaranteedRareDisplay = rareText,
        });
        return column;
    }

    public void SpawnLootboxPic(LootboxData lootboxData)
    {
        lootboxPic.Set(lootboxData);
        // A count of zero hides its line, so a box with 1 epic and 0 rare shows only the epic
        // text.
        Show(guaranteedEpicDisplay, "sp_epic", lootboxData.guaranteedEpicCount);
        Show(guaranteedRareDisplay, "sp_rare", lootboxData.guaranteedRareCount);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    private static Label Guarantee(SubPartRarity rarity, out TMProLocalizedLabel text)
    {
        // The text stays empty until SpawnLootboxPic runs; only the colour is fixed here, by
        // rarity.
        var label = Ui.Text("", TextStyles.Text.In(Palette.Rarity((int)rarity)));
        text = label.Object.AddComponent<TMProLocalizedLabel>();
        return label;
    }

    private static void Show(TMProLocalizedLabel label, string textId, int count)
    {
        label.Object.SetActive(count > 0);
        label.Refresh(textId, $"{count}");
    }
}
