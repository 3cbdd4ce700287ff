/*
 * Turns the career into text blocks of the saved game and back. Load resets everything, hands the
 * main block to LoadFromString and then reads three race counters from keys of their own. Save
 * writes the same four values, and also passes the total of races to the preferences before
 * DistributedPrefs.Save runs. The main block is joined by semicolons: version, open tier, one
 * field per tier in the order of the tiers array, then the fields kept in unknownTiers.
 * LoadFromString and GetSaveString must agree on that order.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Career;

/// <summary>The career's blocks of the saved game.</summary>
public sealed partial class RaceManager
{
    public const string PrefsKey = "RM";
    public const string TotalRacesPrefsKey = "totalraces";
    public const string TotalStreetRacesPrefsKey = "totalstreetraces";
    public const string TotalModifiedRacesPrefsKey = "totalmodifiedraces";
    public const char SaveSeparator = ';';
    public const int SaveVersion = 1;

    /// <summary>Progress in tiers that this version's content doesn't have; kept for one that does.</summary>
    private string[] unknownTiers = [];

    /// <summary>Reads the career anew; one that doesn't read starts afresh.</summary>
    public void Load()
    {
        // LoadFromString overwrites only what it finds, so tiers without a saved field rely on
        // this reset.
        ResetProgress();
        if (SaveManager.Instance.HasValue(PrefsKey) && !SaveManager.Instance.TryLoadBlock(PrefsKey, LoadFromString))
        {
            // Some tiers may have been filled before the reading failed; this clears the half-read
            // state.
            ResetProgress();
        }

        TotalRacesCompleted = LoadCounter(TotalRacesPrefsKey);
        TotalStreetRacesCompleted = LoadCounter(TotalStreetRacesPrefsKey);
        TotalModifiedRacesCompleted = LoadCounter(TotalModifiedRacesPrefsKey);
    }

    public void LoadFromString(string saved)
    {
        if (saved == "")
        {
            Log.Info("No data to load");
            UnlockedTier = 1;
            return;
        }

        var fields = saved.Split(SaveSeparator);
        // Field 0 is the version. NumberStyles.None takes digits only, so a sign or a blank
        // throws.
        UnlockedTier = int.Parse(fields[1], NumberStyles.None, CultureInfo.InvariantCulture);
        // Zip stops at the shorter side: with five tiers and four saved fields, the fifth tier
        // stays reset.
        foreach (var (tier, text) in tiers.Zip(fields.Skip(2)))
        {
            tier.Load(text);
        }

        // With five tiers, the fields from index 7 on are kept here unread, and GetSaveString
        // appends them again.
        unknownTiers = [.. fields.Skip(2 + tiers.Length)];
    }

    public void Save()
    {
        var save = SaveManager.Instance;
        var totalRaces = TotalRacesCompleted.ToString(CultureInfo.InvariantCulture);
        save.SetString(PrefsKey, GetSaveString());
        save.SetString(TotalRacesPrefsKey, totalRaces);
        save.SetString(TotalStreetRacesPrefsKey, TotalStreetRacesCompleted.ToString(CultureInfo.InvariantCulture));
        save.SetString(TotalModifiedRacesPrefsKey, TotalModifiedRacesCompleted.ToString(CultureInfo.InvariantCulture));
        GameEngine.Preferences.SetText(DistributedPrefs.ProgressKey, totalRaces);
        DistributedPrefs.Save();
        Log.Info("Saved!");
    }

    public string GetSaveString() => string.Join(
        SaveSeparator, [SaveVersion.ToString(CultureInfo.InvariantCulture), UnlockedTier.ToString(CultureInfo.InvariantCulture), .. tiers.Select(tier => tier.GetSaveString()), .. unknownTiers]);

    private static int LoadCounter(string key) =>
        int.TryParse(SaveManager.Instance.GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var count)
            ? count
            : 0;

    private void ResetProgress()
    {
        UnlockedTier = 1;
        unknownTiers = [];
        pendingTierDemos.Clear();
        foreach (var tier in tiers)
        {
            tier.ResetProgress();
        }
    }
}
