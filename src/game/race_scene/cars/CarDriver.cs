using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Whoever sits at the wheel: a helmet and shoulders that the windows draw behind them.</summary>
internal sealed class CarDriver(Material glass, CarShape shape)
{
    private const float HelmetRadius = 0.145f;

    public void Show() => glass.Set("_Driver", new Vector4(
        -0.28f * shape.HalfWidth, shape.Height - 0.27f, shape.ZAt(shape.RoofFrom) - 0.36f, HelmetRadius));

    public void Hide() => glass.Set("_Driver", Vector4.Zero);
}
