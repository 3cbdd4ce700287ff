using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Tests;

/// <summary>The content that the game ships with, for tests that need the real thing.</summary>
public static class BuiltInContent
{
    /// <summary>A fresh copy, which a test may change.</summary>
    public static GameData Load()
    {
        var resources = new Resources();
        ContentRecords.RegisterBuiltIn(resources);
        return resources.Load<GameData>(GameData.BuiltInPath)!;
    }
}
