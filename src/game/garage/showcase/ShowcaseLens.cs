using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Keeps the whole car in the picture on windows of any shape: narrow ones see more from above to below.</summary>
public sealed class ShowcaseLens : Component
{
    private const float HalfHeight = 0.235f;
    private const float LeastHalfWidth = 0.395f;

    protected override void OnLate()
    {
        if (GetComponent<Camera>() is { } camera)
        {
            var half = MathF.Max(HalfHeight, LeastHalfWidth / Screen.Aspect);
            camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(half));
        }
    }
}
