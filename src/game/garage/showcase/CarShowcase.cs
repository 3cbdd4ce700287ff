using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The stage on which the menu shows a car; the player turns it, and it is lit while some screen holds it.</summary>
public sealed class CarShowcase : Component
{
    private const float MonsterCameraHeight = 0.65f;
    private const float CameraHeightTime = 1;
    private const float HeldDamping = 0.8f;
    private const float IdleSpeed = 5;
    private const float IdlePart = 0.06f;
    private const float FramingTime = 0.8f;

    /// <summary>A new car comes to its place by the last metres.</summary>
    private const float RollWay = 2.4f;
    private const float RollTime = 0.7f;

    /// <summary>The most pictures that it waits for its paint.</summary>
    private const int LongestPaintWait = 20;

    private static readonly Vector3 OutOfSight = new(0, -100, 0);

    /// <summary>A new car is first seen from behind, and last with its bonnet towards the player.</summary>
    private const float NewCarTurn = 150;
    private const float NewCarTime = 2.4f;
    private const float DarkTime = 1.3f;

    /// <summary>What lies on roof and bonnet alone is seen from here.</summary>
    private const float TiltFromAbove = -15;

    public required Transform spawnPoint;
    public Vector3 dealerSpawnPosition;
    public Vector3 dealerSpawnEulers;
    public Vector3 customizeSpawnPosition;
    public Vector3 customizeSpawnEulers;

    /// <summary>Lights up around cars that are not simply bought.</summary>
    public ParticleSystem? blueprintCarParticles;

    /// <summary>Takes the place of a car that nobody may see yet.</summary>
    public SceneObject? closedStand;

    /// <summary>The lamps of the hall.</summary>
    public HallLights? lights;

    /// <summary>Carries the particles to the car's nose.</summary>
    public Transform? particleAnchor;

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
    private Tween? turning;
    private bool isSeenFromAbove;

    private int paintWait;

    /// <summary>How the car on the stage was shown and painted; what else was tried on there isn't in it.</summary>
    private CarDescriptor? shownLook;

    /// <summary>The screens that want the stage to be seen.</summary>
    public List<string> activeHolders { get; } = [];

    public CarModel? model { get; private set; }

    public string? currentCarId { get; private set; }

    public bool isHeld { get; private set; }

    private static CarManager Cars => CarManager.Instance;

    private Transform currentCameraPivot => activePivot ??= cameraPivot2;

    public void SetActive(string holderName, bool active)
    {
        activeHolders.Remove(holderName);
        if (active)
        {
            activeHolders.Add(holderName);
        }
        Log.Info($"{GetTag()}{holderName} is setting to: {active} total: {activeHolders.Count}");
        Object.SetActive(activeHolders.Count > 0);
    }

    public void ForceSetActive(bool active)
    {
        Log.Info($"{GetTag()}Forcing active: {active}");
        Object.SetActive(active);
    }

    /// <summary>Puts a car on the stage in place of the one before; one that stands there already goes on standing.</summary>
    /// <param name="isFirst">The hall has just opened, and would stand still until the car's paint is drawn: it rolls in when that is done.</param>
    public void ShowCar(CarDescriptor look, bool isFirst = false)
    {
        if (look.LooksLike(shownLook))
        {
            return;
        }
        ClearModel();
        Log.Info($"{GetTag()} Showing car with id: {look.id}");
        if (Cars.GetCar(look.id) is not { modelId.Length: > 0 } car)
        {
            Log.Warning($"No car or model for: {look.id}");
            return;
        }
        if (CarModel.Spawn(car.modelId) is { } newModel)
        {
            newModel.Setup(look);
            Place(newModel, car, isFirst);
            newModel.Object.SetActive(IsReachable(car));
            closedStand?.SetActive(!IsReachable(car));
            shownLook = IsReachable(car) ? look : null;
            SetCameraForMonster(car);
        }
    }

    /// <summary>Shows a car as it leaves the works.</summary>
    /// <param name="paint">Which of its paints it has.</param>
    public void ShowNewCar(CarData car, int paint = 0)
    {
        var look = car.GetDescriptor();
        (look.colorId, look.neonColorId) = (car.colorIds[paint], CarCatalogue.NoNeonColorId);
        ShowCar(look);
    }

    public void ShowCurrentPlayerCar()
    {
        if (Cars.CurrentPlayerCar is { } car)
        {
            ShowPlayerCar(car);
        }
    }

    /// <summary>Shows an owned car as its owner has dressed it.</summary>
    public void ShowPlayerCar(PlayerCar car)
    {
        ShowCar(car.GetDescriptor());
        car.MarkSeen();
    }

    public void SetCurrentCarColorId(int colorId)
    {
        model?.Repaint(CarCatalogue.GetColor(colorId));
        shownLook?.colorId = colorId;
    }

    public void SetCurrentCarDecal(string? decalId) => model?.SetDecal(decalId);

    public void SetCurrentCarDecalColorId(int colorId) => model?.SetDecalColor(colorId);

    public void SetCurrentCarNeonColorId(int colorId) => model?.SetNeonColor(colorId);

    public void SetCurrentCarPartGroupId(string carId, string? partGroupId)
    {
        if (carId == currentCarId)
        {
            model?.SetExtraPartGroup(partGroupId);
        }
    }

    /// <summary>Empties the stage and frees what the car needed.</summary>
    public void ClearModel()
    {
        if (model != null)
        {
            model.Object.Destroy();
            GameEngine.Resources.UnloadUnused();
        }
        (model, currentCarId, shownLook) = (null, null, null);
    }

    public Camera? GetCurrentCamera() => currentCameraPivot.Object.GetComponentInChildren<Camera>(includeInactive: true);

    public void SetForDealer() => SetView(cameraPivot2, dealerSpawnPosition, dealerSpawnEulers);

    public void SetForCustomize() => SetView(cameraPivot, customizeSpawnPosition, customizeSpawnEulers);

    /// <summary>Moves the car aside in the picture, to where the screen leaves room for it.</summary>
    /// <param name="aside">Degrees to the right of the middle.</param>
    public void FrameCar(float aside) => GetCurrentCamera()?.Transform.RotateTo(ShowcaseStage.LookAt(aside), FramingTime).With(Ease.InOutCubic);

    /// <summary>Shows the bonnet and the roof, or lets the camera down again.</summary>
    public void SeeFromAbove(bool isAbove)
    {
        if (isSeenFromAbove != isAbove)
        {
            isSeenFromAbove = isAbove;
            Turn(currentCameraPivot.RotateTo(new Vector3(0, ShowcaseStage.HallTurn, isAbove ? TiltFromAbove : 0), FramingTime));
        }
    }

    /// <summary>The lamps of the dark hall come on towards the car, then its own, while it turns its bonnet to the player.</summary>
    public void PresentCar()
    {
        rotationSpeed = Vector2.Zero;
        lights?.ComeOn(DarkTime);
        model?.LightUp(DarkTime);
        Turn(Tweens.Run(
            ShowcaseStage.HallTurn + NewCarTurn, ShowcaseStage.HallTurn, NewCarTime, angle => currentCameraPivot.LocalEulerAngles = new Vector3(0, angle, 0)));
    }

    public void Pressed()
    {
        isHeld = true;
        turning?.Kill();
    }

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

    // The menu's flat camera leaves the picture of the stage standing while there is one.
    protected override void OnEnabled() => MenuControl.instance?.SetStage(this, isThere: true);

    protected override void OnDisabled() => MenuControl.instance?.SetStage(this, isThere: false);

    protected override void OnFrame()
    {
        if (paintWait > 0 && (--paintWait == 0 || !IsPaintComing()))
        {
            paintWait = 0;
            RollIn();
        }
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

    private void RollIn()
    {
        if (model != null)
        {
            model.Transform.LocalPosition = new Vector3(0, 0, -RollWay);
            model.Transform.LocalMoveTo(Vector3.Zero, RollTime).With(Ease.OutQuint);
        }
    }

    private static bool IsPaintComing() => Texture.BegunAhead.Any(static texture => texture.Ahead != null);

    private void Place(CarModel shown, CarData car, bool isFirst)
    {
        const float FromStage = -2.32f + 0.3f;
        var isNew = model != shown;
        (model, currentCarId) = (shown, car.id);
        shown.Transform.SetParent(spawnPoint);
        (shown.Transform.LocalPosition, shown.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        paintWait = isFirst && IsPaintComing() ? LongestPaintWait : 0;
        if (paintWait > 0)
        {
            shown.Transform.LocalPosition = OutOfSight;
        }
        else if (isNew)
        {
            RollIn();
        }
        shown.SetForMenu();
        shown.SetPlate(car.tier);
        shown.Object.SetLayerInSubtree(Layers.Showcase);
        if (particleAnchor != null)
        {
            particleAnchor.LocalPosition = particleAnchor.LocalPosition with { Z = (shown.GetLength() / 2) + FromStage };
        }
        ShowParticles(car.HasBlueprintPrice() || car.IsMonsterTruck());
    }

    /// <summary>The car of a boss who is still ahead stays a secret.</summary>
    internal static bool IsReachable(CarData car) =>
        car.bossNumber == 0 || car.bossNumber < RaceManager.Instance.UnlockedTier || Cars.IsCarOwned(car.id);

    private void ShowParticles(bool areOn)
    {
        if (areOn)
        {
            blueprintCarParticles?.Play();
        }
        else
        {
            blueprintCarParticles?.Stop();
        }
    }

    /// <summary>Monster trucks need a higher camera.</summary>
    private void SetCameraForMonster(CarData car)
    {
        var place = currentCameraPivot.Position;
        currentCameraPivot.MoveTo(place with { Y = car.IsMonsterTruck() ? MonsterCameraHeight : 0 }, CameraHeightTime);
    }

    private void Turn(Tween turn)
    {
        turning?.Kill();
        turning = turn.With(Ease.InOutCubic).OwnedBy(this);
    }

    private string GetTag() => $"[CarShowcase/{Object.Name}] ";

    private void SetView(Transform pivot, Vector3 spawnPosition, Vector3 spawnEulers)
    {
        (spawnPoint.LocalPosition, spawnPoint.LocalEulerAngles) = (spawnPosition, spawnEulers);
        currentCameraPivot.Object.SetActive(false);
        activePivot = pivot;
        pivot.Object.SetActive(true);
        // Each screen sees its car come in.
        shownLook = null;
    }
}
