namespace VortaRun.Simulation;

/// <summary>One racer: collects its input, lets the engine work on it and moves along the strip.</summary>
public sealed class Car
{
    private static readonly FInt secondsInHour = 3600;
    private static readonly FInt miles2Metres = (FInt)GameUtils.Miles2Centimeters / 100;

    /// <summary>0 is the player and 1 the opponent.</summary>
    public readonly int index;

    /// <summary>The grade of the shift out of each gear; the first is the launch.</summary>
    public ShiftType?[] gearShifts = [];

    public State state;
    public ShiftType? shiftToDisplay;

    /// <summary>Metres from the start line.</summary>
    public FInt position;

    /// <summary>Steps since the reset, which number the recorded inputs.</summary>
    public int framesPlayed;

    public CarEngine engine;
    public CarAI? ai;
    public CarInputFrame input = new();

    public bool logInputFrames = true;
    public bool logEngineFrames;
    public List<CarInputFrame> inputFrames = [];
    public List<CarEngineFrame> engineFrames = [];
    public List<CarFrame> carFrames = [];

    private readonly ISimulationLog? log;

    /// <summary>What a car is doing.</summary>
    public enum State
    {
        Idle = 0,
        Revving = 1,
        Started = 2,
        Finished = 3,
    }

    /// <summary>How well a gear was shifted.</summary>
    public enum ShiftType
    {
        VeryEarly = 0,
        Early = 1,
        Good = 2,
        Perfect = 3,
        Late = 4,
        Bad = 5,
    }

    public Car(int index, CarEngineParams engineParams, ShiftRule shiftRule, ISimulationLog? log = null)
    {
        this.index = index;
        this.log = log;
        log?.Info($"{GetTag()}{engineParams.stats} powermult= {engineParams.powerMultiplier}");
        engine = new CarEngine(engineParams, shiftRule, input);
        Reset();
    }

    /// <summary>A shift or the launch: the gear that is left and the grade.</summary>
    public event Action<int, ShiftType>? GearShiftStartEvent;

    /// <summary>The new gear has taken hold.</summary>
    public event Action? GearShiftEndEvent;

    /// <summary>Speed in miles per hour.</summary>
    public FInt Speed => engine.curr.speed;

    public int DisplaySpeed => Speed.IntValue;
    public int RPM => engine.curr.rpm.ToInt();
    public int MaxRPM => CurrentGear.maxRPM.ToInt();
    public CarGear CurrentGear => engine.CurrentGear;

    /// <summary>0 before the launch.</summary>
    public int GearNum => engine.curr.gearIndex;

    public int MaxGear => engine.gears.Length - 1;

    /// <summary>The grade that a shift would get now.</summary>
    public ShiftType CurrentPotentialShiftType => engine.curr.shiftType;

    public bool HasWheelspin => engine.curr.wheelspinTime > 0;
    public bool HasNitroInstalled => engine.BaseNitroTime > 0;
    public float NitroMaxTime => engine.BaseNitroTime.ToFloat();
    public bool HasNitroRemaining => engine.curr.nitroRemainingTime > 0;
    public bool NitroOn => engine.curr.nitroOn;
    public float NitroCurrentTime => engine.curr.nitroRemainingTime.ToFloat();
    public bool IsShifting => engine.curr.shiftTime > 0;
    public bool IsRaceStarted => state == State.Started;
    public bool IsRevvingUp => input.throttle;
    public bool IsReplaying => ai is { IsReplaying: true };

    public void Reset()
    {
        log?.Info(GetTag() + "Resetting");
        engine.Reset();
        position = FInt.ZeroF;
        gearShifts = new ShiftType?[engine.gears.Length];
        state = State.Idle;
        framesPlayed = 0;
        inputFrames = [];
        engineFrames = [];
        carFrames.Clear();
    }

    public void EnsureCarFrameListCapacity(int count) => carFrames.EnsureCapacity(count);

    public void SetupForAI(CarAIOptions? options = null) => ai = new CarAI(this, options);

    /// <summary>Lets the driver, when there is one, repeat a recorded race.</summary>
    public void SetReplayMode(IReadOnlyList<CarInputFrame> frames) => ai?.SetReplay(frames);

    public void DisableReplayMode() => ai?.ClearReplay();

    public IReadOnlyList<CarInputFrame>? GetReplayInputs() => ai?.ReplayFrames;

    public void RevvingStarted()
    {
        state = State.Revving;
        ai?.StartedRevving();
    }

    public void RaceStarted(FInt startTime)
    {
        state = State.Started;
        ai?.RaceStarted(); // first, since the wheels spin by the rpm that the driver launches with
        engine.RaceStarted(startTime);
        log?.Info($"{GetTag()}WST: {engine.curr.wheelspinTime}");
    }

    public void SetThrottle(bool throttle) => input.throttle = throttle;

    public bool ShiftUp()
    {
        if (!engine.CanShiftUp)
        {
            return false;
        }

        input.shift = true;
        return true;
    }

    public void StartNitro()
    {
        log?.Info(GetTag() + "Starting nitro");
        input.nitro = true;
    }

    public void SetCurrentInput(CarInputFrame frame) => input.SetFrom(frame);

    public void Tick(FInt dt, FInt time)
    {
        input.frame = framesPlayed;
        input.frameTime = time;
        ai?.Tick(dt, time);
        RecordInput(); // before the engine takes the shift request away
        engine.Tick(dt, time, IsRaceStarted);
        if (logEngineFrames)
        {
            engineFrames.Add(engine.curr);
        }

        NoticeShift(time);
        position += Speed / secondsInHour * dt * miles2Metres;
        carFrames.Add(new CarFrame(Speed, position, time));
        framesPlayed++;
    }

    /// <summary>Where the car will be for the eye, some seconds after the last step.</summary>
    public float GetPositionAfter(float time) =>
        position.ToFloat() + Speed.ToFloat() / 3600 * time * GameUtils.Miles2Meters;

    /// <summary>A copy that drives by itself; nobody listens to its events.</summary>
    public Car Clone()
    {
        var copy = (Car)MemberwiseClone();
        copy.input = input.Clone();
        copy.engine = engine.Clone(copy.input);
        copy.ai = ai?.Clone(copy);
        copy.gearShifts = [.. gearShifts];
        copy.inputFrames = [.. inputFrames];
        copy.engineFrames = [.. engineFrames];
        copy.carFrames = [.. carFrames];
        copy.GearShiftStartEvent = null;
        copy.GearShiftEndEvent = null;
        return copy;
    }

    public bool HadPerfectStart() => gearShifts[0] == ShiftType.Perfect;

    public int GetEarlyShiftCount() =>
        gearShifts.Skip(1).Count(shift => shift is not (null or ShiftType.Perfect or ShiftType.Late));

    public int GetPerfectShiftCount() => gearShifts.Skip(1).Count(shift => shift == ShiftType.Perfect);

    public int GetLateShiftCount() => gearShifts.Skip(1).Count(shift => shift == ShiftType.Late);

    public bool HadPerfectRun() => gearShifts.All(shift => shift is null or ShiftType.Perfect);

    /// <summary>For each gear an rpm late in its perfect window, where a good driver shifts.</summary>
    public int[] GetPerfectShiftRPMs() =>
        Array.ConvertAll(engine.gears, gear => MathFInt.Lerp(gear.perfectRPM, gear.perfectMaxRPM, (FInt)9 / 10).ToInt());

    public void EnlargePerfectShiftZone(float multiplier)
    {
        for (var gear = 0; gear < engine.gears.Length; gear++)
        {
            EnlargePerfectShiftZone(gear, multiplier);
        }
    }

    public void EnlargePerfectShiftZone(int gear, float multiplier)
    {
        if (gear < 0 || gear >= engine.gears.Length)
        {
            log?.Error($"{GetTag()}No gear: {gear}");
            return;
        }

        engine.gears[gear].EnlargePerfectArea(FInt.Create(multiplier));
    }

    public void ForceStartRPM(int rpm)
    {
        log?.Info($"{GetTag()}Forcing start rpm: {rpm}");
        engine.ForceRPM(rpm);
    }

    public void ForcePerfectStartRPM() => ForceStartRPM(GetPerfectShiftRPMs()[0]);

    public void ForceMaxStartRPM() => ForceStartRPM(engine.gears[0].maxRPM.IntValue);

    public void ForceSpeed(float speed) => engine.curr.speed = FInt.Create(speed);

    public void DebugSetGearToMax() => engine.ForceMaxGear();

    internal void AddTo(ref StateHash hash)
    {
        hash.Add((int)state);
        hash.Add(position);
        hash.Add(framesPlayed);
        hash.Add(input.throttle);
        hash.Add(input.shift);
        hash.Add(input.nitro);
        engine.curr.AddTo(ref hash);
    }

    private string GetTag() => $"[Car/{index}] ";

    private void RecordInput()
    {
        if (logInputFrames && (inputFrames.Count == 0 || !inputFrames[^1].IsSame(input)))
        {
            inputFrames.Add(input.Clone());
        }
    }

    private void NoticeShift(FInt time)
    {
        ref readonly var prev = ref engine.prev;
        ref readonly var curr = ref engine.curr;
        if (curr.gearIndex != prev.gearIndex)
        {
            log?.Info($"{GetTag()}Shift({prev.shiftType}): {prev.gearIndex} -> {curr.gearIndex} at: {time} at rpm: {prev.rpm}");
            shiftToDisplay = prev.shiftType;
            gearShifts[prev.gearIndex] = prev.shiftType;
            GearShiftStartEvent?.Invoke(prev.gearIndex, prev.shiftType);
        }

        if (curr.shiftTime <= 0 && prev.shiftTime > 0)
        {
            GearShiftEndEvent?.Invoke();
        }
    }
}
