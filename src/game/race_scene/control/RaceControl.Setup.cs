/*
 * Builds the scene from the current race: first the track and its lines, then the look of the
 * cars, and last the simulation that moves them. LoadCurrentRace keeps this order because each
 * racer is placed on the chosen track variant, and the opponent's engine is made from the
 * parameters stored while its car was set up. RestartRevving repeats the simulation alone and
 * keeps the models on the track. Event handlers on the player's car are moved over each time the
 * simulation is replaced.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// Puts the current race on the track.
public sealed partial class RaceControl
{
    /// <summary>
    /// The index of a racer in simRace.cars; all calls to the simulation that ask for a racer use
    /// these two.
    /// </summary>
    private const int PlayerIndex = 0;
    private const int OpponentIndex = 1;

    /// <summary>Between these powers the camera catches up with the car the sooner, the stronger it is.</summary>
    private const float WeakestPower = 200;

    private const float StrongestPower = 1400;
    private const float ShortestChaseStart = 0.55f;

    /// <summary>Raised by the player's car while it is being driven in this scene.</summary>
    private Car? playerSimCar;

    /// <summary>Puts fresh cars with the same parameters on the line and lets them rev again.</summary>
    public void RestartRevving()
    {
        // Camera calls still waiting from the last run would otherwise break into the new one.
        cameraControl?.CancelInvoke();
        // Comes before SetCar and StartRace, which both need the new simulation and its cars in
        // place.
        SetupSimulation();
        SetState(State.NotStarted);
        ui.SetCar(player.car);
        StartRace();
    }

    private void LoadCurrentRace()
    {
        // Lets the scene be opened by itself, without a race chosen before; the debug asset then
        // supplies the race and the car.
        if (Race.current == null)
        {
            var asset = debugRaceAsset ?? new DebugRaceAsset();
            asset.RefreshForRaceTimestep(GameUtils.SimRaceTimestep);
            Race.SetDebug(asset.CreateRaceData(tier: 1), asset.playerCarParams.Clone());
        }
        race = Race.current!;
        // Settled before any setup, since SetupSimulation and the frame loop leave the opponent
        // out by this flag.
        isSoloRace = race.opponent == null;
        // An override of 0 or less means none: with 3 against a race of tier 1 the map is of tier
        // 3, with 0 it stays at 1.
        mapTier = race.raceData.mapTierOverride > 0 ? race.raceData.mapTierOverride : race.raceData.Tier;
        SetupTrack();
        SetupPlayer();
        SetupOpponent();
        SetupSimulation();
        ui.SetTime(0);
        easterController.CheckState();
    }

    private void SetupTrack()
    {
        // Any distance other than a quarter is driven on the half-mile variant. SetupSimulation
        // chooses the target distance by the same test, and the two must agree or the cars would
        // finish away from the line.
        currentTrackVariant = race.raceData.distance == RaceDistance.Quarter ? quarterVariant : halfVariant;
        Place(startLine, currentTrackVariant.worldCoordStart);
        Place(finishLine, currentTrackVariant.worldCoordEnd);
        if (cameraControl.IsAlive())
        {
            if (startLine != null)
            {
                cameraControl.SetupStartCam(startLine.Transform.Position);
            }
            // A power of 800 gives a strength of (800 - 200) / 1200 = 0.5 and so a multiplier of
            // 0.5 * 0.45 + 0.55 = 0.775. At 200 or less it is 1, at 1400 or more 0.55.
            var strength = Math.Clamp((race.playerCarParams.Stats.power - WeakestPower) / (StrongestPower - WeakestPower), 0, 1);
            cameraControl.startChaseMultiplier = ((1 - strength) * (1 - ShortestChaseStart)) + ShortestChaseStart;
        }

        static void Place(SceneObject? line, float z)
        {
            if (line != null)
            {
                line.Transform.LocalPosition = line.Transform.LocalPosition with { Z = z };
            }
        }
    }

    private void SetupPlayer()
    {
        var carParams = race.playerCarParams;
        var car = CarManager.Instance.GetCar(carParams.id)!;
        if (race.raceData is EventRaceData eventRace)
        {
            weatherSystem.SetWeather(eventRace.weatherType);
        }
        // A car with a model of its own keeps its paint and parts and gets a siren; colour, decal
        // and part group apply only to the player's own car.
        if (GetModelOverride() is { } modelId)
        {
            player.car.SpawnModel(car.id, modelId);
            player.car.SetupModel(mapTier, car.tier);
            player.car.SetupForPolice();
        }
        else
        {
            // The colour of the debug asset counts only in a debug race, so it can't leak into a
            // regular one.
            var color = race.isDebug && debugRaceAsset is { usePlayerColorOverride: true }
                ? debugRaceAsset.playerColorOverride
                : carParams.GetColor();
            player.car.SpawnModel(car.id, car.modelId);
            player.car.SetupModel(color, carParams.decalId, mapTier, car.tier, carParams.GetDecalColor());
            if (car.HasPartGroups())
            {
                // An empty group falls back to the car's default here, whereas an opponent gets a
                // random one.
                player.car.SetupModelPartGroups(string.IsNullOrEmpty(carParams.partGroupId) ? car.GetDefaultPartGroupId() : carParams.partGroupId);
            }
        }
        player.car.SetupAudio(carParams.upgradeLevels.nitro);
        Enter(player, car, carParams, PlayerData.Name);
    }

    private void SetupOpponent()
    {
        // The same condition that makes the race solo, so the opponent's parameters stay unset
        // exactly when SetupSimulation doesn't ask for them.
        if (race.opponent is not { } rival)
        {
            Log.Info("No opponent");
            return;
        }
        var color = race.isDebug && debugRaceAsset is { useOpponentColorOverride: true }
            ? debugRaceAsset.opponentColorOverride
            : rival.CurrentColor!;
        var carParams = rival.GetCarParams();
        var car = CarManager.Instance.GetCar(carParams.id)!;
        carParams.neonColorId = GameEngine.Random.Range(0, CarManager.Instance.decalColors.Length);
        opponent.car.SpawnModel(car.id, car.modelId);
        opponent.car.SetupOpponentModel(color, rival.CurrentDecal, mapTier, car.tier, carParams.GetDecalColor(), carParams.neonColorId);
        opponent.car.SetupAudio(carParams.upgradeLevels.nitro);
        if (car.HasPartGroups() && string.IsNullOrEmpty(carParams.partGroupId))
        {
            // Written into the parameters rather than only shown, so the results present the
            // opponent with the same parts.
            carParams.partGroupId = car.partGroups.GetRandom()!.id;
        }
        opponent.car.SetupModelPartGroups(carParams.partGroupId);
        Enter(opponent, car, carParams, rival.Name ?? "");
        // The results show the opponent as it raced.
        rival.carParams = carParams;
    }

    /// <summary>
    /// Stores what the simulation, the replay and the race log read later, and puts the car on the
    /// start line. It needs currentTrackVariant, so SetupTrack has to run first.
    /// </summary>
    private void Enter(Racer racer, CarData car, CarParams carParams, string name)
    {
        racer.carId = car.id;
        racer.carParams = carParams;
        racer.name = name;
        racer.car.tier = car.tier;
        racer.car.SetPosition(currentTrackVariant.worldCoordStart);
    }

    private string? GetModelOverride() => race.raceData switch
    {
        DailyRaceData daily => daily.carModelOverride,
        MinigameRaceData minigame => minigame.carModelOverride,
        _ => null,
    };

    /// <summary>
    /// Makes a new simulation each time, so nothing of an earlier run is carried over. A car has to
    /// be set up in it before it can be handed to its holder or changed.
    /// </summary>
    private void SetupSimulation()
    {
        simRace = new SimRace(RaceRules.ShiftRule, new SimulationLog());
        simRace.SetTargetDistanceInCentimeters(
            race.raceData.distance == RaceDistance.Quarter ? GameUtils.QuarterMileInCentimeters : GameUtils.HalfMileInCentimeters);
        simRace.SetupCar(PlayerIndex, GetPlayerEngine());
        player.car.SetSimCar(simRace.cars[PlayerIndex]);
        ListenToPlayerCar(simRace.cars[PlayerIndex]);
        // Comes before the way out for solo races, because one of the tutorial steps it helps with
        // is a solo race.
        AdjustPlayerShiftForTests();
        if (isSoloRace)
        {
            return;
        }
        simRace.SetupCar(OpponentIndex, opponent.carParams!.GetEngineParams());
        opponent.car.SetSimCar(simRace.cars[OpponentIndex]);
        opponent.car.SetupForAI();
        // Recorded inputs take over from the driving set up just above; without them the opponent
        // stays with that.
        if (race.opponent is { UseReplay: true, ReplayInputFrames: { } inputs })
        {
            Log.Info("Using replay for opponent");
            simRace.cars[OpponentIndex].SetReplayMode(inputs);
        }
    }

    /// <summary>The player's engine; a wet or snowy road takes a part of its grip.</summary>
    private CarEngineParams GetPlayerEngine()
    {
        var engine = race.playerCarParams.GetEngineParams();
        // The modifier is a percentage of the grip that is left: 80 turns a grip of 200 into 160.
        // Zero means no change, not a road without grip, and normal weather leaves the engine as
        // it is.
        if (race.raceData is EventRaceData { wheelspinModifier: not 0, weatherType: not WeatherTypes.NORMAL } eventRace)
        {
            engine.stats.grip = engine.stats.grip * eventRace.wheelspinModifier / 100;
        }
        return engine;
    }

    private void ListenToPlayerCar(Car car)
    {
        // Lets go of the car of the last run first, so that handlers don't pile up when the same
        // car is passed again.
        ForgetPlayerCar();
        playerSimCar = car;
        car.GearShiftStartEvent += OnPlayerGearShifted;
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            car.GearShiftStartEvent += MinigameController.IncreaseShifts;
        }
    }

    private void ForgetPlayerCar()
    {
        if (playerSimCar != null)
        {
            playerSimCar.GearShiftStartEvent -= OnPlayerGearShifted;
            // Removing a handler that was never added does nothing, so the variant need not be
            // checked here.
            playerSimCar.GearShiftStartEvent -= MinigameController.IncreaseShifts;
        }
    }

    /// <summary>Makes perfect shifts easier for new players.</summary>
    private void AdjustPlayerShiftForTests()
    {
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            if (MinigameController.ShouldChangePerfectShiftSize)
            {
                simRace.cars[PlayerIndex].EnlargePerfectShiftZone(0.5f);
            }
            // A minigame has its own rule, and the tutorial's factor is not put on top of it.
            return;
        }
        var variant = RemoteConfig.Instance.EarlyExperienceVariant;
        if (TutorialManager.Instance.IsDone || variant == 0)
        {
            return;
        }
        // Variant 1 helps the most, with 4 in the solo race and 2 against the first opponent; any
        // other variant but 0 gives 3 and 1.5. Other steps give 1, which leaves the zone
        // untouched.
        var factor = TutorialManager.Instance.Step switch
        {
            TutorialStep.SoloRace => variant == 1 ? 4 : 3,
            TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost => variant == 1 ? 2 : 1.5f,
            _ => 1,
        };
        if (factor != 1)
        {
            simRace.cars[PlayerIndex].EnlargePerfectShiftZone(factor);
        }
    }
}
