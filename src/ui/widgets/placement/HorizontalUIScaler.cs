using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Stretches its object with the width of the screen.</summary>
public sealed class HorizontalUIScaler : Component
{
    /// <summary>The screen's width for its height for which the object was made.</summary>
    public float designRatio = 1.3333334f;

    /// <summary>Also makes the object narrower on a narrower screen.</summary>
    public bool stretchBelowDesignRatio = true;

    protected override void OnCreated()
    {
        var ratio = stretchBelowDesignRatio ? Screen.Aspect : MathF.Max(Screen.Aspect, designRatio);
        Transform.LocalScale = Transform.LocalScale with { X = Transform.LocalScale.X * ratio / designRatio };
    }
}
