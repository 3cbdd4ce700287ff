using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The name of the tier that the map shows, and where it lies among the others.</summary>
public sealed class MapTierDisplay : Component
{
    private const float ChosenScale = 1.5f;
    private const float OtherAlpha = 0.6f;

    public required LocalizedLabel label { get; init; }

    /// <summary>A marker for each tier.</summary>
    public required Surface[] tierIndicators { get; init; }

    public static string GetTierStringId(int tier) => $"tier_{tier}_label";

    public void SetTier(int tier)
    {
        label.Refresh(GetTierStringId(tier));
        for (var i = 0; i < tierIndicators.Length; i++)
        {
            var isChosen = i + 1 == tier;
            tierIndicators[i].Transform.LocalScale = new(isChosen ? ChosenScale : 1, 1, 1);
            tierIndicators[i].Color = isChosen ? Palette.TierLight(tier) : Palette.Steel.WithAlpha(OtherAlpha);
        }
    }
}
