namespace VortaRun.Rules;

/// <summary>The new features that the player should be shown, and those already visited.</summary>
public sealed class NewFeatureIndicatorPrefs
{
    public List<NewFeatureTrigger> activeTriggers = [];
    public List<NewFeatureTrigger> doneTriggers = [];
}
