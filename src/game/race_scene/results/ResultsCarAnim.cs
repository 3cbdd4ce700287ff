using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The street behind the results, on which the two cars of the race come to a stop.</summary>
public sealed class ResultsCarAnim : Component
{
    private const string ClipName = "anim";
    private const float ExitTime = 1;

    /// <summary>How long a beaten player takes to roll to the place that the winner has left.</summary>
    private const float RollTime = 1.6f;

    /// <summary>Out of the picture, on along the road.</summary>
    private const float ExitWay = 40;

    /// <summary>The lane on which the player's car can be passed.</summary>
    private const float FreeLane = -3.4f;

    /// <summary>Before it has driven so far, the opponent's car is on the free lane.</summary>
    private const float PassingWay = 7;

    /// <summary>Half of what is seen of the street at a distance of one; narrow windows see more from above to below.</summary>
    private const float HalfHeight = 0.42f;

    private const float LeastHalfWidth = 0.68f;

    /// <summary>By how much a wheel turns on a metre of road.</summary>
    private const float DegreesPerMetre = 173;

    private readonly List<ClipPlayer> currentAnims = [];

    private CarModel? playerCarModel;
    private CarModel? opponentCarModel;
    private Race? currentRace;
    private SceneObject? street;
    private bool isAnimated;
    private float playerWay;
    private float opponentWay;

    public required Camera cam { get; init; }

    /// <summary>What carries the player's car.</summary>
    public required SceneObject playerBox { get; init; }

    public required SceneObject opponentBox { get; init; }

    public required ResultsCarsVariant[] playerWonVariants { get; init; }

    public required ResultsCarsVariant[] opponentWonVariants { get; init; }

    public Vector3 firstPosition { get; init; }

    public Vector3 secondPosition { get; init; }

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Lets both cars arrive, and the opponent drive on after a while.</summary>
    public void Play(float opponentExitDelay)
    {
        if (!Prepare())
        {
            return;
        }
        var variants = currentRace!.HasPlayerWon() ? playerWonVariants : opponentWonVariants;
        var variant = variants[GameEngine.Random.Range(0, variants.Length)];
        // The clips begin with the next picture.
        foreach (var box in new[] { playerBox, opponentBox })
        {
            box.Transform.LocalPosition = new Vector3(0, 0, ArrivalClips.DistantStart);
        }
        StartClip(playerBox, variant.playerBoxAnim);
        StartClip(opponentBox, variant.opponentBoxAnim);
        StartClip(playerCarModel?.Object, variant.playerAnim);
        StartClip(opponentCarModel?.Object, variant.opponentAnim);
        isAnimated = true;
        SendOpponentAway(opponentExitDelay);
    }

    /// <summary>Shows both cars side by side.</summary>
    public void PlayForVersus(float opponentExitDelay)
    {
        if (Prepare())
        {
            var (first, second) = currentRace!.HasPlayerWon() ? (playerBox, opponentBox) : (opponentBox, playerBox);
            first.Transform.LocalPosition = firstPosition;
            second.Transform.LocalPosition = secondPosition;
            SendOpponentAway(opponentExitDelay);
        }
    }

    public void ForceFinish()
    {
        foreach (var player in isAnimated ? currentAnims : [])
        {
            player[ClipName].NormalizedTime = 1;
            player.Enabled = false;
        }
        Tweens.CompleteUnder(Object);
    }

    public void Clear()
    {
        playerCarModel?.Object.Destroy();
        opponentCarModel?.Object.Destroy();
        street?.Destroy();
        (playerCarModel, opponentCarModel, street) = (null, null, null);
        currentAnims.Clear();
    }

    protected override void OnLate()
    {
        TurnWheels(playerCarModel, ref playerWay);
        TurnWheels(opponentCarModel, ref opponentWay);
    }

    // The flat camera leaves the picture of the street standing while there is one.
    protected override void OnEnabled() => MenuControl.instance?.SetStage(this, isThere: true);

    protected override void OnDisabled() => MenuControl.instance?.SetStage(this, isThere: false);

    private static void TurnWheels(CarModel? model, ref float way)
    {
        if (model != null && model.Transform.Position.Z is var place && place != way)
        {
            model.RotateWheels((place - way) * DegreesPerMetre, wheelspin: false);
            way = place;
        }
    }

    private bool Prepare()
    {
        currentRace = Race.current;
        var hasScene = currentRace is { forfeited: false, RaceVariant: not RaceVariant.Tutorial };
        SetActive(hasScene);
        if (hasScene)
        {
            cam.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(MathF.Max(HalfHeight, LeastHalfWidth / Screen.Aspect)));
            BuildStreet(currentRace!.raceData);
            SpawnCars(currentRace);
        }
        return hasScene;
    }

    /// <summary>Stands just behind the line of the map on which the race was.</summary>
    private void BuildStreet(RaceData race)
    {
        street = new TrackBuilder(MapLook.ForTier(race.mapTierOverride > 0 ? race.mapTierOverride : race.Tier)).Build(finish: 0, Transform);
        street.SetLayerInSubtree(Layers.Showcase);
        var light = street.GetComponent<SceneEnvironment>()!;
        (light.IsPortrait, light.CarLight, light.Shades) = (true, 1, Shade.Behind(left: 780, right: 400, below: 300));
    }

    private void SpawnCars(Race race)
    {
        if (race.raceData is DailyRaceData daily)
        {
            playerCarModel = CarModel.Spawn(daily.carModelOverride);
            Place(playerCarModel, playerBox);
        }
        else
        {
            playerCarModel = SpawnCar(race.playerCarParams.GetDescriptor(), "player", playerBox);
            playerCarModel?.ForceFlaresVisible();
        }
        if (race.opponent is { carParams: not null } opponent)
        {
            opponentCarModel = SpawnCar(opponent.GetCarDescriptor(), "opponent", opponentBox);
            opponentCarModel?.SetEnemyNeonMaterial();
        }
    }

    private static CarModel? SpawnCar(CarDescriptor descriptor, string racer, SceneObject box)
    {
        if (!descriptor.IsValid())
        {
            Log.Error("Descriptor isnt valid");
            return null;
        }
        Log.Info($"for {racer}: descriptor.partGroupId: {descriptor.partGroupId}");
        if (CarManager.Instance.GetCar(descriptor.id) is not { modelId.Length: > 0 } data || CarModel.Spawn(data.modelId) is not { } model)
        {
            Log.Info($"Car {descriptor.id} doesnt exist or have a model id");
            return null;
        }
        model.Setup(descriptor);
        model.SetPlate(data.tier);
        Place(model, box);
        return model;
    }

    private static void Place(CarModel? model, SceneObject box)
    {
        if (model != null)
        {
            model.Transform.SetParent(box.Transform);
            (model.Transform.LocalPosition, model.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            model.Object.SetLayerInSubtree(Layers.Showcase);
            model.EnableDriver();
        }
    }

    private void StartClip(SceneObject? target, AnimationClip clip)
    {
        if (target != null)
        {
            var player = target.AddComponent<ClipPlayer>();
            player.Add(clip, ClipName);
            player.Play();
            currentAnims.Add(player);
        }
    }

    private void SendOpponentAway(float delay)
    {
        Tweens.Run(0, ExitWay, ExitTime, MoveOpponent).With(Ease.InQuad).After(delay).OwnedBy(this);
        if (!currentRace!.HasPlayerWon())
        {
            Tweens.Run(0, 1, RollTime, RollForward).With(Ease.InOutSine).After(delay + (ExitTime / 2)).OwnedBy(this);
        }
    }

    private void RollForward(float part)
    {
        if (playerCarModel is { } model && model.IsAlive())
        {
            model.Transform.LocalPosition = part * (firstPosition - secondPosition);
        }
    }

    private void MoveOpponent(float way)
    {
        if (opponentCarModel is { } model && model.IsAlive())
        {
            // The player's car may stand in the way.
            var lane = !currentRace!.HasPlayerWon() ? 0 : (FreeLane - opponentBox.Transform.LocalPosition.X) * Ease.InOutSine.At(MathF.Min(1, way / PassingWay));
            model.Transform.LocalPosition = new Vector3(lane, 0, way);
        }
    }
}

/// <summary>One way for the two cars to arrive: clips for what carries them and for the cars themselves.</summary>
public sealed record ResultsCarsVariant(
    AnimationClip playerAnim, AnimationClip opponentAnim, AnimationClip playerBoxAnim, AnimationClip opponentBoxAnim);
