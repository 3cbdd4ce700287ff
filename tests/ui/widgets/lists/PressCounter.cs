using VortaRun.Engine;

namespace VortaRun.UI.Tests;

/// <summary>Counts how often buttons called it.</summary>
public sealed class PressCounter : Component
{
    public int Presses { get; private set; }

    public void Count() => Presses++;
}
