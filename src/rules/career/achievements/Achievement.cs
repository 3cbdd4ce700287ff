using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>One achievement: whether the player has it, and whether the games service knows.</summary>
public sealed class Achievement(AchievID id)
{
    private const char SaveSeparator = '.';

    /// <summary>The achievement's number as text.</summary>
    public string id { get; } = id.ToString("D");

    public string Label => FindText("achiev_label_") ?? $"Achiev {id}";

    /// <summary>What there is to do.</summary>
    public string Description => FindText("achiev_desc_") ?? $"Achiev {id} desc";

    public bool unlocked { get; private set; }

    /// <summary>Set when the games service confirms it.</summary>
    public bool reportedToServices { get; set; }

    public void Unlock()
    {
        unlocked = true;
        Log.Info($"[Achiev] Unlocking achiev: {id}");
        TryReportToGameServices();
    }

    public void TryReportToGameServices() => GameServices.ReportAchiev(GameServices.GetAchieveBundleId(id));

    public string GetSaveString() =>
        $"{id}{SaveSeparator}{unlocked.ToBitString()}{SaveSeparator}{reportedToServices.ToBitString()}";

    /// <summary>Takes the state from a saved text.</summary>
    public void Load(string saved)
    {
        var fields = saved.Split(SaveSeparator);
        unlocked = fields[1] == "1";
        reportedToServices = fields[2] == "1";
    }

    /// <summary>The number that a saved text begins with.</summary>
    public static string GetId(string saved) => saved.Split(SaveSeparator)[0];

    /// <summary>A saved text without the service's confirmation.</summary>
    public static string GetPlayedPart(string saved) =>
        saved.Split(SaveSeparator) is [var id, var unlocked, ..] ? $"{id}{SaveSeparator}{unlocked}" : saved;

    private string? FindText(string prefix) => LocalizationManager.Has(prefix + id) ? LocalizationManager.GetText(prefix + id) : null;
}
