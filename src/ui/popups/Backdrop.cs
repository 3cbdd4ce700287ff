using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lies behind everything that opens over a screen, and so knows how often that has happened.</summary>
internal sealed class Backdrop : Component
{
    private static readonly PerRun<int> Opened = new(() => 0);

    public static int OpenedCount => Opened.Value;

    protected override void OnEnabled() => Opened.Value++;
}
