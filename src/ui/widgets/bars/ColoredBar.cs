using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A bar of up to three parts laid end to end, each a fraction of the whole.</summary>
public sealed class ColoredBar : Component
{
    private Vector3? initialSize;
    private Vector3 initialPosition;

    public required Transform mainBar;
    public required Transform secondaryBar;
    public required Transform tertiaryBar;

    /// <summary>Remembers place and length of the full bar.</summary>
    public void Init()
    {
        if (initialSize == null)
        {
            (initialSize, initialPosition) = (mainBar.LocalScale, mainBar.LocalPosition);
        }
    }

    public void Set(float mainProgress) => Set(mainProgress, 0, 0);

    public void Set(float mainProgress, float secondaryProgress, float tertiaryProgress)
    {
        Init();
        Lay(mainBar, 0, mainProgress);
        Lay(secondaryBar, mainProgress, secondaryProgress);
        Lay(tertiaryBar, mainProgress + secondaryProgress, tertiaryProgress);
    }

    protected override void OnCreated() => Init();

    private void Lay(Transform part, float from, float length)
    {
        var full = initialSize!.Value;
        part.LocalPosition = initialPosition with { X = initialPosition.X + (full.X * from) };
        part.LocalScale = full with { X = full.X * length };
    }
}
