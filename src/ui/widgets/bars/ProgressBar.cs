using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A bar that shows a fraction by the length of its main part.</summary>
public sealed class ProgressBar : Component
{
    private Vector3? initialSize;

    public required Transform mainBar;

    /// <summary>Remembers the length of the full bar.</summary>
    public void Init() => initialSize ??= mainBar.LocalScale;

    /// <summary>Shows a fraction; above 1 the bar is longer than full.</summary>
    public void Set(float progress)
    {
        Init();
        mainBar.LocalScale = initialSize!.Value * new Vector3(progress, 1, 1);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    protected override void OnCreated() => Init();
}
