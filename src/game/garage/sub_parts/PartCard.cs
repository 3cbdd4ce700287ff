using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows a sub part on a card, the same wherever one is met.</summary>
internal static class PartCard
{
    public static void Show(this Card card, SubPart part)
    {
        card.Name.Text = LocalizationHelper.GetSubPartTypeName(part.type);
        card.Sign.Sprite = MenuSprites.Instance.GetSubPartIcon(part.type);
        card.Value.Text = part.bonus >= 0 ? $"+{part.bonus}" : $"{part.bonus}";
        card.Rank.Text = LocalizationHelper.GetSubPartRarityName(part.rarity);
        card.ShowRarity((int)part.rarity);
    }
}
