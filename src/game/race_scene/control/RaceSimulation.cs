using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>The simulated race behind the picture: it advances in whole steps, however long the frames are.</summary>
internal sealed class RaceSimulation
{
    public const int PlayerIndex = 0;
    public const int OpponentIndex = 1;

    private bool autoraceOn;

    /// <summary>Frame time that no step has used up yet.</summary>
    private FInt autoraceTime;

    /// <summary>Puts fresh cars on the line.</summary>
    public RaceSimulation(Race race)
    {
        simRace = new SimRace(RaceRules.ShiftRule, new SimulationLog());
        simRace.SetTargetDistanceInCentimeters(
            race.raceData.distance == RaceDistance.Quarter ? GameUtils.QuarterMileInCentimeters : GameUtils.HalfMileInCentimeters);
        simRace.SetupCar(PlayerIndex, race.playerCarParams.OnRoad(race.raceData.GripPercent).GetEngineParams());
        AdjustPlayerShiftForTests(race);
        if (race.opponent is { } opponent)
        {
            SetupOpponent(opponent);
        }
    }

    public SimRace simRace { get; }

    /// <summary>How good the launch was: what a shift would have been worth in the last moment before the start signal.</summary>
    public Car.ShiftType launchQuality { get; private set; }

    public void Start()
    {
        autoraceOn = true;
        autoraceTime = FInt.ZeroF;
        simRace.StartRace();
    }

    public void Stop() => autoraceOn = false;

    public void Advance(float seconds)
    {
        if (!autoraceOn)
        {
            return;
        }
        autoraceTime += FInt.Create(seconds);
        while (autoraceTime >= simRace.timeStep)
        {
            autoraceTime -= simRace.timeStep;
            simRace.Tick();
            if (simRace.phase == SimRace.Phase.Revving)
            {
                launchQuality = simRace.cars[PlayerIndex].CurrentPotentialShiftType;
            }
        }
    }

    /// <summary>Milliseconds since the start signal.</summary>
    public int GetRaceTime() => simRace.GetRaceTime(autoraceTime);

    /// <summary>Metres that a car has covered by now, between two steps too.</summary>
    public float GetPosition(int index) => simRace.cars[index].GetPositionAfter(autoraceTime.ToFloat());

    /// <summary>The operators try out how easy perfect shifts should be for new players.</summary>
    private void AdjustPlayerShiftForTests(Race race)
    {
        if (GetPerfectShiftFactor(race) is var factor and not 1)
        {
            simRace.cars[PlayerIndex].EnlargePerfectShiftZone(factor);
        }
    }

    private static float GetPerfectShiftFactor(Race race)
    {
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            return MinigameController.ShouldChangePerfectShiftSize ? 0.5f : 1;
        }
        var variant = RemoteConfig.Instance.EarlyExperienceVariant;
        if (TutorialManager.Instance.IsDone || variant == 0)
        {
            return 1;
        }
        return TutorialManager.Instance.Step switch
        {
            TutorialStep.SoloRace => variant == 1 ? 4 : 3,
            TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost => variant == 1 ? 2 : 1.5f,
            _ => 1,
        };
    }

    private void SetupOpponent(Opponent opponent)
    {
        simRace.SetupCar(OpponentIndex, opponent.carParams!.GetEngineParams());
        simRace.cars[OpponentIndex].SetupForAI(new CarAIOptions { revvingSeed = GameEngine.Random.Range(0, int.MaxValue) });
        if (opponent is { UseReplay: true, ReplayInputFrames: { } inputs })
        {
            Log.Info("[RaceControl] Using replay for opponent");
            simRace.cars[OpponentIndex].SetReplayMode(inputs);
        }
    }
}
