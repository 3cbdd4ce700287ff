using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The card of a box that is sold for a few hours only.</summary>
public sealed class SpecialOfferLootboxShopItem : LootboxShopItem
{
    private TimerDisplay? timer;

    public override void Refresh()
    {
        base.Refresh();
        timer?.Set(PromotionManager.Instance.LootboxOffer.activeSpecialLootboxOffer?.GetSecondsUntilEnd() ?? 0);
    }

    /// <summary>The offer is named for the tier that it celebrates.</summary>
    public void SetLootboxNameForTier(int tier) => card.Name.Text = LocalizationManager.GetText($"box_tier_normal_{tier}");

    protected override void OnCreated()
    {
        base.OnCreated();
        var time = Ui.Text("", TextStyles.Head.Running().In(Palette.Act));
        card.Stage.Add(Ui.Row(8, Ui.Icon("clock", 26, Palette.Act), time).At(Anchor.Top, 0, 22));
        timer = time.Object.AddComponent(new TimerDisplay { display = time });
    }
}
