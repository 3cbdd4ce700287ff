using System.Numerics;

namespace VortaRun.UI;

/// <summary>A roller that moves to the left and right.</summary>
public class HorizontalRoller : Roller
{
    protected override float Along(Vector2 way) => way.X;

    protected override Vector3 At(float coordinate) => initialPosition with { X = coordinate };
}
