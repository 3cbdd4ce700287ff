using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The cash that a decal or a body kit adds to every won race.</summary>
public sealed class DecalBonusDisplay : Component
{
    public required TMProLocalizedLabel display;

    public void SetBonus(int bonus) => display.Refresh("ui_bonus_per_win", FormatHelper.FormatAmount(bonus));

    public void SetActive(bool active) => Object.SetActive(active);
}
