using VortaRun.Engine;

namespace ZLT.Ads.Internal;

/// <summary>Knows the modules that this build has.</summary>
public static class ModuleManager
{
    private const string Fallback = "admob";

    private static readonly Dictionary<string, Func<IAdSetter>> Modules = new(StringComparer.OrdinalIgnoreCase)
    {
        [Fallback] = () => new AdMobManager(),
        ["ironsource"] = () => new IronSourceManager(),
    };

    public static IEnumerable<string> Names => Modules.Keys;

    /// <summary>Makes the module that the operators have chosen; a name that nobody knows stands for the ad network.</summary>
    public static IAdSetter InitModule(string? mediationSwitch)
    {
        if (GameEngine.Options.IsDevelopment)
        {
            return new MockAdSetter();
        }

        if (!Modules.TryGetValue(mediationSwitch ?? "", out var create))
        {
            Log.Error($"Mediation source is set to {mediationSwitch}, but there's no module imported, falling back to {Fallback}");
            create = Modules[Fallback];
        }

        return create();
    }
}
