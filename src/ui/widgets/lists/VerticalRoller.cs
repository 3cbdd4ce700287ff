using System.Numerics;

namespace VortaRun.UI;

/// <summary>A roller that moves up and down.</summary>
public class VerticalRoller : Roller
{
    protected override float Along(Vector2 way) => way.Y;

    protected override Vector3 At(float coordinate) => initialPosition with { Y = coordinate };
}
