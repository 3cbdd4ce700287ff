using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Leads to a neighbouring tier, whose number it shows.</summary>
public sealed class TierArrow : Component
{
    public required Picture Emblem { get; init; }

    public static TierArrow Create(string icon, Key key, out Stack part)
    {
        var (emblem, arrow) = (Ui.Icon("tier-1", 34), Ui.IconButton(icon, 38, Palette.Headlight));
        arrow.Object.AddComponent(new SideKey { Key = key });
        part = ScreenLayout.IsWide ? Ui.Column(0, emblem, arrow).Aligned(0.5f) : Ui.Row(0, emblem, arrow);
        return part.Object.AddComponent(new TierArrow { Emblem = emblem });
    }

    /// <summary>Shows the way to a tier; there is none beyond the first and the last.</summary>
    public void Show(int tier)
    {
        var hasTier = tier >= 1 && tier <= RaceManager.Instance.TierCount;
        Object.SetActive(hasTier);
        if (hasTier)
        {
            Emblem.Sprite = MenuSprites.GetTierSprite(tier);
        }
    }
}
