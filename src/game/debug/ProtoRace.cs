using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>Runs a race of two drivers without a track, which can be stopped and stepped through.</summary>
public sealed class ProtoRace : Component
{
    /// <summary>
    /// The position at which a car stands exactly on halfObject.
    /// </summary>
    private const float HalfMile = 804.5f;

    public readonly SimRace simRace = new(RaceRules.ShiftRule, new SimulationLog());

    /// <summary>The cars; the content's first car races against itself when there is none.</summary>
    public DebugRaceAsset? debugRaceAsset;

    /// <summary>
    /// True from either start until Reset, also while paused; it selects which buttons are shown.
    /// </summary>
    public bool autoRace;
    public bool paused;

    /// <summary>Time that has passed but is not simulated yet.</summary>
    public FInt autoRaceTime;

    public required SceneObject startObject;
    public required SceneObject quarterObject;
    public required SceneObject halfObject;

    /// <summary>What stands for the cars.</summary>
    public required SceneObject[] carMocks;

    /// <summary>How far each driver has come, and in what time.</summary>
    public ResultsPlayerDisplay[] results = [];

    public bool initialized;

    public void StartRace()
    {
        autoRace = true;
        simRace.revvingTime = FInt.Create(3.0);
        simRace.StartRace();
    }

    /// <summary>Puts the cars right behind the start signal, to be stepped on by hand.</summary>
    public void StartRacePaused()
    {
        autoRace = true;
        simRace.revvingTime = FInt.ZeroF;
        simRace.StartRace();
        paused = true;
    }

    public void Reset()
    {
        // Both flags are cleared so that the start buttons return, and leftover time is dropped so
        // that the next race doesn't begin with it.
        simRace.ResetRace();
        autoRace = paused = false;
        autoRaceTime = FInt.ZeroF;
    }

    /// <summary>Logs the sines that races count with beside those of the machine.</summary>
    public static void TestSin()
    {
        for (var halfDegrees = 0; halfDegrees <= 180; halfDegrees++)
        {
            // Covers 0 to 90 degrees in half degrees. At 60, which is 30 degrees, the left side is
            // SinPi(60 / 360) = 0.5 and the right side gets the argument 120.
            Log.Info(FormattableString.Invariant($"{double.SinPi(halfDegrees / 360.0)} {MathFInt.Sin(new FInt(0) + (halfDegrees * 2)).ToFloat()}"));
        }
    }

    protected override IEnumerator StartedRoutine()
    {
        yield return Global.EnsureInitialized();
        Log.Info($"Time scale: {GameEngine.Time.Scale}");
        debugRaceAsset ??= new DebugRaceAsset();
        // The cars are fitted to the race's time step before their engine parameters are read in
        // the next line.
        debugRaceAsset.RefreshForRaceTimestep(simRace.timeStep);
        simRace.SetupCars([debugRaceAsset.playerCarParams.GetEngineParams(), debugRaceAsset.opponent.GetEngineParams()]);
        simRace.SetAllAI();
        simRace.revvingTime = 3;
        // Must stay last: OnFrame reads simRace.cars as soon as this is set.
        initialized = true;
    }

    protected override void OnFrame()
    {
        if (!initialized)
        {
            return;
        }
        if (!simRace.IsTimestepValid)
        {
            Log.Error("Time Step is invalid!");
            return;
        }
        if (autoRace && !paused)
        {
            RunDueSteps();
        }
        PlaceCars();
        ShowControls();
    }

    private void RunDueSteps()
    {
        autoRaceTime += FInt.Create(GameEngine.Time.FrameTime);
        // Frames and steps differ in length, so a frame may run several steps or none, and the
        // rest is kept. With a step of 0.02, a frame of 0.05 runs two and carries 0.01 over.
        while (autoRaceTime >= simRace.timeStep)
        {
            autoRaceTime -= simRace.timeStep;
            simRace.Tick();
        }
    }

    private void PlaceCars()
    {
        var (start, half) = (startObject.Transform.Position.X, halfObject.Transform.Position.X);
        for (var i = 0; i < carMocks.Length; i++)
        {
            var mock = carMocks[i].Transform;
            // Scales the position to the stretch between the two markers: a car at 402.25 stands
            // halfway. Only X changes, so each car keeps its lane.
            mock.Position = mock.Position with { X = start + ((half - start) * simRace.cars[i].position.ToFloat() / HalfMile) };
        }
        for (var i = 0; i < results.Length; i++)
        {
            var progress = simRace.cars[i].position.ToFloat() / simRace.targetDistance.ToFloat();
            // The other car is found as 1 - i, which limits results to two entries. In a tie both
            // count as ahead.
            var isAhead = simRace.cars[i].position >= simRace.cars[1 - i].position;
            // The clock of a driver who has finished stands still at the finish time, while the
            // other's runs on.
            results[i].Set(progress, simRace.IsRacerFinished(i) ? simRace.GetFinishTime(i) : simRace.GetRaceTime(), isAhead);
        }
    }

    private void ShowControls()
    {
        // The start buttons and the step buttons share grid places, so only one set may be drawn
        // in a frame.
        if (autoRace)
        {
            ShowStepControls();
        }
        else if (GUIGrid.Button(0, 0, "Start"))
        {
            StartRace();
        }
        else if (GUIGrid.Button(1, 0, "StartPaused"))
        {
            StartRacePaused();
        }
        if (GUIGrid.Button(4, 0, "Sines"))
        {
            TestSin();
        }
        if (GUIGrid.Button(5, 0, "Reset"))
        {
            Reset();
        }
        var timeToRev = simRace.revvingTime - simRace.totalTime;
        // With 3 seconds of revving and 1.25 passed this shows 1.750; once the time is over it
        // stays at 0 instead of turning negative.
        GUIGrid.Box(0, 1, "Time to rev:\n" + (timeToRev < 0 ? "0" : Seconds(timeToRev)));
        GUIGrid.Box(1, 1, "Race time:\n" + Seconds(simRace.totalTime));
    }

    private void ShowStepControls()
    {
        if (GUIGrid.Button(0, 0, paused ? "Resume" : "Pause"))
        {
            paused = !paused;
            // What was stepped by hand must not be run again.
            autoRaceTime = FInt.ZeroF;
        }
        if (GUIGrid.Button(1, 0, "Play 1 frame"))
        {
            Play(1);
        }
        if (GUIGrid.Button(2, 0, "Play 10 frames"))
        {
            Play(10);
        }
    }

    /// <summary>
    /// Ticks at once, whatever time has passed and whether or not the race is paused.
    /// </summary>
    private void Play(int steps)
    {
        for (var i = 0; i < steps; i++)
        {
            simRace.Tick();
        }
    }

    private static string Seconds(FInt time) => time.ToFloat().ToString("f3", CultureInfo.InvariantCulture);
}
