using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.Garage;

// The cameras that go round the car, with weight of their own.
public sealed partial class CarShowcase
{
    private const float HeldDamping = 0.8f;
    private const float IdleSpeed = 5;
    private const float IdlePart = 0.06f;
    private const float FramingTime = 0.8f;

    /// <summary>The pivot of the customisation view.</summary>
    public required Transform cameraPivot;

    /// <summary>The pivot of the dealer and garage view.</summary>
    public required Transform cameraPivot2;

    public float minCameraXRot = -15;
    public float maxCameraXRot = 15;
    public bool yRotClamped;
    public float minCameraYRot = -15;
    public float maxCameraYRot = 15;

    /// <summary>Degrees for each second about the upright axis, and of the tilt.</summary>
    public Vector2 rotationSpeed;

    public float rotationSpeedFactor = 1;

    /// <summary>The part of its speed that a free stage keeps from frame to frame.</summary>
    public float rotationDrag = 0.99f;

    private Transform? activePivot;

    public bool isHeld { get; private set; }

    private Transform currentCameraPivot => activePivot ??= cameraPivot2;

    public Camera? GetCurrentCamera() => currentCameraPivot.Object.GetComponentInChildren<Camera>(includeInactive: true);

    public void SetForDealer() => SetView(cameraPivot2, dealerSpawnPosition, dealerSpawnEulers);

    public void SetForCustomize() => SetView(cameraPivot, customizeSpawnPosition, customizeSpawnEulers);

    /// <summary>Moves the car aside in the picture, to where the screen leaves room for it.</summary>
    /// <param name="aside">Degrees to the right of the middle.</param>
    public void FrameCar(float aside) => GetCurrentCamera()?.Transform.RotateTo(ShowcaseStage.LookAt(aside), FramingTime).With(Ease.InOutCubic);

    public void Pressed() => isHeld = true;

    public void Dragged(float dx, float dy) => rotationSpeed += new Vector2(dx, dy) * (rotationSpeedFactor * GameEngine.Time.FrameTime);

    public void Released() => isHeld = false;

    /// <summary>Keeps an angle between two others on the circle of 360 degrees.</summary>
    internal static float ClampAngle(float angle, float min, float max)
    {
        (angle, min, max) = (Wrap(angle), Wrap(min), Wrap(max));
        var atLeast = IsAbove(angle, min) ? angle : min;
        return IsAbove(max, atLeast) ? atLeast : max;

        static float Wrap(float value) => ((value % 360) + 360) % 360;

        // Angles below zero lie on the far side of 180 and come before those above it.
        static bool IsAbove(float a, float b)
        {
            var isSameSide = a > 180 == b > 180;
            var (countedA, countedB) = (a > 180 ? a - 180 : a, b > 180 ? b - 180 : b);
            return isSameSide ? countedA > countedB : countedA < countedB;
        }
    }

    protected override void OnFrame()
    {
        var time = GameEngine.Time.FrameTime;
        var angles = currentCameraPivot.LocalEulerAngles;
        var around = angles.Y + (rotationSpeed.X * time);
        if (yRotClamped)
        {
            around = ClampAngle(around, minCameraYRot, maxCameraYRot);
        }
        var tilt = ClampAngle(angles.Z + (rotationSpeed.Y * time), minCameraXRot, maxCameraXRot);
        currentCameraPivot.LocalEulerAngles = new Vector3(angles.X, around, tilt);
        if (isHeld)
        {
            rotationSpeed *= HeldDamping;
            return;
        }
        rotationSpeed *= rotationDrag;
        if (MathF.Abs(rotationSpeed.X) < IdleSpeed)
        {
            rotationSpeed.X = float.Lerp(rotationSpeed.X, IdleSpeed, IdlePart);
        }
    }

    private void SetView(Transform pivot, Vector3 spawnPosition, Vector3 spawnEulers)
    {
        (spawnPoint.LocalPosition, spawnPoint.LocalEulerAngles) = (spawnPosition, spawnEulers);
        currentCameraPivot.Object.SetActive(false);
        activePivot = pivot;
        pivot.Object.SetActive(true);
    }
}
