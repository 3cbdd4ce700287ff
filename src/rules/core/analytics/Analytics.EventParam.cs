namespace VortaRun.Rules;

public static partial class Analytics
{
    /// <summary>Which analytics service hears of an event or of one of its values.</summary>
    public enum Target
    {
        EngineService = 0,
        SdkService = 1,
        All = 2,
    }

    /// <summary>A named value of an event: the platform's service takes whole numbers, fractions and texts only.</summary>
    public sealed record EventParam(Target target, string name, object? val)
    {
        public EventParam(string name, object? val)
            : this(Target.All, name, val)
        {
        }

        public bool IsFor(Target service) => target == service || target == Target.All;
    }
}
