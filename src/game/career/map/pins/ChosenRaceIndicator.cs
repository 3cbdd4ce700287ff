/*
 * Follows the selected item each frame and moves the shadow the opposite way, so that it seems to
 * stay on the ground while the item bobs. OnCreated saves the untouched scales and shadow height;
 * SetItem then takes a target, and RefreshPosition works from both.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Marks the selected race: its light lies on the ground below the bobbing item and shrinks as that rises.</summary>
public sealed class ChosenRaceIndicator : Component
{
    /// <summary>
    /// Height and speed equal those of RaceMapItem; if they differed, the shadow would no longer
    /// cancel the item's bob.
    /// </summary>
    private const float BobHeight = 10;
    private const float BobSpeed = 3;
    private const float Shrinking = 0.25f;

    private static readonly Vector3 offset = new(0, 50, 0);

    private Transform? target;
    private double startTime;
    private float currentScaleFactor = 1;
    private Vector3 initialScale = Vector3.One;
    private float shadowInitialY;
    private Vector3 shadowInitialScale = Vector3.One;

    public required Transform shadow { get; init; }

    /// <summary>Goes to the place of an item.</summary>
    public void SetItem(Transform target)
    {
        this.target = target;
        startTime = GameEngine.Time.Now;
        Transform.SetParent(target.Parent, keepWorld: false);
        Transform.SiblingIndex = 0;
        currentScaleFactor = target.LocalScale.X;
        // Scaled from the saved value, so choosing one item after another doesn't compound.
        Transform.LocalScale = initialScale * currentScaleFactor;
        RefreshPosition();
    }

    public void RefreshPosition()
    {
        if (target == null || !target.Object.IsAlive())
        {
            return;
        }
        var bob = MathF.Sin(BobSpeed * (float)(GameEngine.Time.Now - startTime));
        Transform.LocalPosition = target.LocalPosition + (offset * currentScaleFactor);
        // Dividing by this object's scale gives the shadow's local units: at a scale of 0.5, the
        // top of the bob lowers it by 20, seen as 10.
        shadow.LocalPosition = shadow.LocalPosition with
        {
            Y = shadowInitialY - (BobHeight * bob / (initialScale.Y * currentScaleFactor)),
        };
        shadow.LocalScale = shadowInitialScale * (1 - (Shrinking * bob));
    }

    protected override void OnCreated()
    {
        initialScale = Transform.LocalScale;
        shadowInitialY = shadow.LocalPosition.Y;
        shadowInitialScale = shadow.LocalScale;
    }

    protected override void OnFrame() => RefreshPosition();
}
