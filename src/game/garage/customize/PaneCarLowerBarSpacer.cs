using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Keeps the lines between the three tabs at the edges of the middle one, however long its name is.</summary>
public sealed class PaneCarLowerBarSpacer : Component
{
    public required PaneCarLowerBar lowerBar { get; init; }

    public required Element leftDivider { get; init; }

    public required Element rightDivider { get; init; }

    protected override void OnFrame()
    {
        var middle = lowerBar.decalsBlend.Object.GetComponent<BoxCollider>()!.Bounds;
        Move(leftDivider, middle.Min.X);
        Move(rightDivider, middle.Max.X);
        rightDivider.Object.SetActive(lowerBar.neonsBlend.Object.IsActive);
    }

    private static void Move(Element divider, float x) => divider.Slide += new Vector2(x - divider.Transform.Position.X, 0);
}
