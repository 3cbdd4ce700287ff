using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Takes pictures of cars on request, one after the other, on a stage that nobody else sees.</summary>
public sealed class CarPreviewGenerator : Component
{
    public const int UsualWidth = 640;
    public const int UsualHeight = 400;

    /// <summary>Higher cars stand lower on the stage, so that their roofs stay in the picture.</summary>
    private const float HighestTop = 1.3312f;

    /// <summary>So that the wheels of the highest cars are seen too.</summary>
    private const float WiderByExcess = 0.6f;

    /// <summary>What the margins beside a car count: the left one is the larger.</summary>
    private const float LeftWeight = 0.75f;
    private const float RightWeight = 1.25f;

    /// <summary>From there the camera sees the other side of a car, as far from its nose.</summary>
    private const float TurnToRight = -67;

    private readonly List<PreviewRequest> requests = [];
    private PreviewRequest? currRequest;
    private CarModel? model;

    public required Camera cam { get; init; }

    public required Transform spawnPoint { get; init; }

    /// <summary>The light of the stage, on only while a picture is being drawn.</summary>
    public SceneEnvironment? dirLight { get; init; }

    /// <summary>What the camera sees from below to above, in degrees.</summary>
    public required float fieldOfView { get; init; }

    public int rtSizeX { get; init; } = UsualWidth;

    public int rtSizeY { get; init; } = UsualHeight;

    /// <summary>Lets the lamps of the cars glow.</summary>
    public bool withFlares { get; init; }

    /// <summary>Moves each car sideways to where its picture is well filled.</summary>
    public bool adjustPosition { get; init; } = true;

    public bool isGenerating { get; private set; }

    /// <summary>Asks for a picture; from the callback on, the texture belongs to whoever asked.</summary>
    /// <param name="rtSizeXOverride">Width of the picture, -1 for the usual one.</param>
    /// <param name="facesRight">Cars usually look to the left.</param>
    public void Generate(
        CarDescriptor carDescriptor,
        Action<RenderTexture>? completionCallback,
        int rtSizeXOverride = -1,
        int rtSizeYOverride = -1,
        bool facesRight = false)
    {
        if (completionCallback == null)
        {
            Log.Error("Callback can not be null, ignoring request");
            return;
        }
        Object.SetActive(true);
        requests.Add(new PreviewRequest(
            carDescriptor,
            completionCallback,
            rtSizeXOverride == -1 ? rtSizeX : rtSizeXOverride,
            rtSizeYOverride == -1 ? rtSizeY : rtSizeYOverride,
            facesRight));
        Refresh();
    }

    /// <summary>Takes back the request that was made with this very descriptor.</summary>
    public void CancelGenerating(CarDescriptor carDescriptor)
    {
        if (requests.Find(request => request.Descriptor == carDescriptor) is not { } cancelled)
        {
            Log.Info($"Nothing to cancel by descriptor: {carDescriptor}");
            return;
        }
        requests.Remove(cancelled);
        if (cancelled == currRequest)
        {
            StopGenerating();
        }
        Refresh();
    }

    public void Refresh()
    {
        if (!isGenerating && requests.Count > 0)
        {
            StartGenerating();
        }
    }

    public void StartGenerating() => StartCoroutine(ServeRequests);

    public void StopGenerating()
    {
        StopAllCoroutines();
        CleanupStaleData();
        currRequest = null;
        isGenerating = false;
    }

    /// <summary>Leaves nothing behind of a picture that nobody will get.</summary>
    public void CleanupStaleData()
    {
        currRequest?.Texture?.Dispose();
        ClearStage();
    }

    /// <summary>Moves the car sideways until its margins, the left one being the larger, are in their right proportion.</summary>
    public void AdjustCarToCamera()
    {
        if ((model ?? Object.GetComponentInChildren<CarModel>()) is not { } car)
        {
            Log.Warning("No car");
            return;
        }
        var (left, right) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in car.extentPoints)
        {
            var seen = cam.Transform.ToLocal(car.Transform.ToWorld(point));
            left = seen.X < left.X ? seen : left;
            right = seen.X > right.X ? seen : right;
        }
        var leftGap = (left.X + (WidthAt(left.Z) / 2)) * LeftWeight;
        var rightGap = ((WidthAt(right.Z) / 2) - right.X) * RightWeight;
        car.Transform.Position += cam.Transform.Right * ((rightGap - leftGap) / 2);
    }

    protected override void OnCreated() => SetLight(false);

    protected override void OnDestroyed() => StopGenerating();

    private IEnumerator ServeRequests()
    {
        while (requests.Count > 0)
        {
            isGenerating = true;
            var request = requests[0];
            currRequest = request;
            yield return StartCoroutine(TakePicture(request));
            HandOver(request);
            if (currRequest != request)
            {
                // Whoever got the picture has taken the request back, and another run serves the rest.
                yield break;
            }
            ClearStage();
            yield return null;
            requests.Remove(request);
            currRequest = null;
        }
        isGenerating = false;
    }

    private static void HandOver(PreviewRequest request)
    {
        if (request.Texture is not { } texture)
        {
            return;
        }
        request.Texture = null;
        try
        {
            request.CompletionCallback(texture);
        }
        catch (Exception exception)
        {
            // The others still wait for their pictures.
            Log.Exception(exception, "[CarPreviewGenerator] ");
        }
    }

    private IEnumerator TakePicture(PreviewRequest request)
    {
        var excess = MathF.Max(PutOnStage(request.Descriptor, request.FacesRight) - HighestTop, 0);
        cam.FieldOfView = fieldOfView * (1 + (excess * WiderByExcess));
        if (excess > 0)
        {
            model!.Transform.Position -= new Vector3(0, excess, 0);
            yield return null;
        }
        yield return null;
        request.Texture = new RenderTexture(request.Width, request.Height, $"Car {request.Descriptor.id}");
        cam.Target = request.Texture;
        if (adjustPosition)
        {
            AdjustCarToCamera();
        }
        // Other scenes that are seen meanwhile keep their own light.
        SetLight(true);
        cam.DrawNow();
        SetLight(false);
        yield return null;
        cam.Target = null;
    }

    /// <summary>Dresses the car and gives back the height of its highest point.</summary>
    private float PutOnStage(CarDescriptor look, bool facesRight)
    {
        model = CarManager.Instance.GetCar(look.id) is { } car ? CarModel.Spawn(car.modelId) : null;
        if (model == null)
        {
            return 0;
        }
        var top = model.colorableRenderers.Max(renderer => renderer.Bounds.Max.Y);
        model.Setup(look);
        model.SetForMenu();
        model.SetNeonColor(Color.White.WithAlpha(0));
        if (withFlares)
        {
            model.ForceFlaresVisible();
        }
        else
        {
            model.DisableAllFlares();
        }
        model.Transform.SetParent(spawnPoint);
        (model.Transform.LocalPosition, model.Transform.LocalRotation, model.Transform.LocalScale) =
            (Vector3.Zero, facesRight ? Transform.FromEuler(new Vector3(0, TurnToRight, 0)) : Quaternion.Identity, Vector3.One);
        model.Object.SetLayerInSubtree(spawnPoint.Object.Layer);
        return top;
    }

    private float WidthAt(float depth) => 2 * depth * MathF.Tan(float.DegreesToRadians(cam.FieldOfView) / 2) * cam.Aspect;

    private void SetLight(bool isOn)
    {
        if (dirLight != null)
        {
            dirLight.Enabled = isOn;
        }
    }

    private void ClearStage()
    {
        model?.Object.Destroy();
        model = null;
        SetLight(false);
        cam.Target = null;
    }

    /// <summary>A picture that somebody waits for.</summary>
    private sealed record PreviewRequest(CarDescriptor Descriptor, Action<RenderTexture> CompletionCallback, int Width, int Height, bool FacesRight)
    {
        /// <summary>Ours until it is handed over.</summary>
        public RenderTexture? Texture { get; set; }
    }
}
