/*
 * Keeps two lists of features on the device, those waiting for a visit and those already visited,
 * as one JSON text in the preferences. A feature enters the first list through ActiveTrigger and
 * passes to the second through DoneTrigger, after which ActiveTrigger ignores it. Both methods
 * change the lists held in memory, then SavePrefs writes them and fires refresh.
 */
using Extensions.Printables;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Remembers on this device which new features still wait for the player's first visit.</summary>
public static class NewFeatureIndicatorController
{
    public const string TAG = "[NewFeatureIndicatorController] ";

    private const string PrefsKey = "_NewFeatureIndicator";

    /// <summary>
    /// Null means not read yet; the first use of prefs fills it through LoadPrefs, and later reads
    /// share that object.
    /// </summary>
    private static readonly PerRun<NewFeatureIndicatorPrefs?> Loaded = new(() => null);

    /// <summary>Raised when what shows the features should look again.</summary>
    public static GameEvent refresh { get; } = new();

    public static NewFeatureIndicatorPrefs prefs => Loaded.Value ??= LoadPrefs();

    /// <summary>Shows the way to a feature, unless the player has been there.</summary>
    public static void ActiveTrigger(NewFeatureTrigger trigger)
    {
        if (IsActiveOrDoned(trigger))
        {
            return;
        }

        prefs.activeTriggers.Add(trigger);
        Log.Info($"{TAG}ActiveTrigger: {trigger}");
        SavePrefs();
    }

    /// <summary>Ends a feature's time as a new one, for good.</summary>
    public static void DoneTrigger(NewFeatureTrigger trigger)
    {
        // Remove does nothing for a feature that was not active, so one can be done before it was
        // ever triggered, and a later ActiveTrigger then leaves it alone.
        prefs.activeTriggers.Remove(trigger);
        if (!IsDoned(trigger))
        {
            prefs.doneTriggers.Add(trigger);
            Log.Info($"{TAG}DoneTrigger: {trigger}");
        }

        SavePrefs();
    }

    public static bool IsActive(NewFeatureTrigger trigger) => prefs.activeTriggers.Contains(trigger);

    public static bool IsDoned(NewFeatureTrigger trigger) => prefs.doneTriggers.Contains(trigger);

    public static bool IsActiveOrDoned(params ReadOnlySpan<NewFeatureTrigger> triggers)
    {
        foreach (var trigger in triggers)
        {
            if (IsActive(trigger) || IsDoned(trigger))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// One active feature in the list is enough; done ones don't count, and an empty list gives
    /// false.
    /// </summary>
    public static bool ShowIndicator(List<NewFeatureTrigger> triggers)
    {
        var isNew = triggers.Exists(IsActive);
        Log.Info($"{TAG}Try show trigger: {triggers.ToPrintableString()} result: {isNew}");
        return isNew;
    }

    private static NewFeatureIndicatorPrefs LoadPrefs()
    {
        try
        {
            return JsonMapper.ToObject<NewFeatureIndicatorPrefs>(GameEngine.Preferences.GetText(PrefsKey)) ?? new NewFeatureIndicatorPrefs();
        }
        catch (JsonException)
        {
            // Malformed text counts as no record: both lists start empty, and the next SavePrefs
            // overwrites it.
            return new NewFeatureIndicatorPrefs();
        }
    }

    private static void SavePrefs()
    {
        GameEngine.Preferences.SetText(PrefsKey, JsonMapper.ToJson(prefs));
        refresh.Fire();
    }
}
