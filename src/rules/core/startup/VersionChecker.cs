using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Which version of the game runs.</summary>
public static class VersionChecker
{
    /// <summary>The version as the operators' documents write it, such as "1.0.0".</summary>
    public static string ApplicationVersion { get; } = typeof(VersionChecker).Assembly.GetName().Version!.ToString(fieldCount: 3);

    /// <summary>The number of the build, which rises with every release.</summary>
    public static int GetBundleVersionCode() => Hosted.Device.VersionCode;
}
