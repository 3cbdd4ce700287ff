using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Remembers on this device what bosses have said, so that they say it once.</summary>
public static class BossDialogue
{
    /// <summary>Whether a line of the boss who is met now is new; asking makes it old.</summary>
    /// <param name="occasion">"1" after a win, "0" after a loss, "loader" before the race.</param>
    public static bool IsNew(BossRaceGroup bosses, string occasion)
    {
        var key = $"dialog_boss_{bosses.CurrentBoss}_s_{bosses.GetCurrentBossCompletion().currentStep}_t_{bosses.Tier}_{occasion}";
        var isNew = GameEngine.Preferences.GetInt(key) == 0;
        GameEngine.Preferences.SetInt(key, 1);
        return isNew;
    }
}
