using VortaRun.Engine;

namespace VortaRun.Game.Ads;

/// <summary>The window that asks for the player's age before ads are shown.</summary>
public sealed class AgeTagWindowExample : Component
{
    private static readonly PerRun<bool> Blocked = new(() => false);

    /// <summary>While the window is open, the back key does nothing.</summary>
    public static ref bool blockBackqueue => ref Blocked.Value;
}
