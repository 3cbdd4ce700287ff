using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>A racer's place on the track: it hands the driver's wishes to the simulated car and shows what that car does.</summary>
public sealed class CarHolder : Component
{
    private const float WheelTurnPerMph = 100;
    private const float FaintAlpha = 0.12f;

    private bool nitroEnabled;

    /// <summary>The car of the simulation; none until the race is set up, or for an opponent who is not there.</summary>
    public Car? simCar { get; private set; }

    public bool isPlayer { get; init; }

    public CarAudio? carAudio { get; init; }

    /// <summary>The trail that the nitro leaves behind, besides the flames at the exhausts.</summary>
    public ParticleSystem? nitroParticles { get; init; }

    /// <summary>None when the car's model is missing; the race goes on without it.</summary>
    public CarModel? model { get; private set; }

    /// <summary>Writes warnings about missing models.</summary>
    public bool loggingEnabled { get; init; }

    /// <summary>The tier of the car in the catalogue.</summary>
    public int tier { get; set; } = 1;

    public float Speed => simCar?.Speed.ToFloat() ?? 0;

    public int RPM => simCar?.RPM ?? 0;

    public bool HasNitro => simCar is { HasNitroInstalled: true };

    public bool NitroOn => simCar is { NitroOn: true };

    public float NitroCurrentTime => simCar?.NitroCurrentTime ?? 0;

    public Car.ShiftType CurrentPotentialShiftType => simCar?.CurrentPotentialShiftType ?? Car.ShiftType.VeryEarly;

    public bool IsShifting => simCar is { IsShifting: true };

    public int GearNum => simCar?.GearNum ?? 0;

    public int MaxGear => simCar?.MaxGear ?? 0;

    public void SetSimCar(Car car)
    {
        Forget();
        simCar = car;
        car.GearShiftStartEvent += OnGearShiftStart;
        car.GearShiftEndEvent += OnGearShiftEnd;
    }

    public void SpawnModel(string carId, string modelId)
    {
        if (string.IsNullOrEmpty(modelId))
        {
            Warn("Model id cant be empty");
            return;
        }
        if (carAudio != null)
        {
            carAudio.eventName = CarMotors.OfModel(modelId);
        }
        model = CarModel.Spawn(modelId);
        if (model == null)
        {
            Warn("Spawn failed: No model");
            return;
        }
        model.Transform.SetParent(Transform);
        model.Transform.LocalPosition = new(0, 0, -model.GetLength() / 2);
        AddBody(model.GetLength());
    }

    /// <summary>For a model with a look of its own, such as the police car.</summary>
    public void SetupModel(int mapTier, int carTier)
    {
        if (model != null)
        {
            model.SetupAnims();
            model.SetForRace(mapTier);
            model.SetPlate(carTier);
        }
    }

    public void SetupModel(CarDescriptor look, int mapTier, int carTier)
    {
        model?.Setup(look);
        SetupModel(mapTier, carTier);
    }

    public void SetupOpponentModel(CarDescriptor look, int mapTier, int carTier)
    {
        SetupModel(look, mapTier, carTier);
        model?.SetEnemyNeonMaterial();
    }

    public void SetupForPolice() => carAudio?.SpawnSiren();

    public void SetupAudio(int nitroLevel) => carAudio?.Init(nitroLevel, engineVariant: 1);

    public void SetupForAI() => simCar?.SetupForAI();

    /// <summary>Puts the car at a place along the track.</summary>
    public void SetPosition(float pos) => Transform.LocalPosition = Transform.LocalPosition with { Z = pos };

    public void SetThrottle(bool throttle) => simCar?.SetThrottle(throttle);

    public void StartNitro() => simCar?.StartNitro();

    /// <summary>False when the car refuses, as in the top gear.</summary>
    public bool ShiftUp() => simCar is { } car && car.ShiftUp();

    public void SetRPMToPerfect() => simCar?.ForcePerfectStartRPM();

    public bool HadPerfectStart() => simCar is { } car && car.HadPerfectStart();

    public int GetEarlyShiftCount() => simCar?.GetEarlyShiftCount() ?? 0;

    public int GetPerfectShiftCount() => simCar?.GetPerfectShiftCount() ?? 0;

    public int GetLateShiftCount() => simCar?.GetLateShiftCount() ?? 0;

    public bool HadPerfectRun() => simCar is { } car && car.HadPerfectRun();

    public void RaceStarted()
    {
        carAudio?.PlayWheelspin2();
        model?.AnimateForStart();
    }

    protected override void OnFrame()
    {
        ShowDriving();
        carAudio?.SetRPM(RPM);
        carAudio?.speed = Speed;
        if (NitroOn != nitroEnabled)
        {
            ShowNitro(NitroOn);
        }
    }

    protected override void OnDestroyed() => Forget();

    private void Forget()
    {
        if (simCar != null)
        {
            simCar.GearShiftStartEvent -= OnGearShiftStart;
            simCar.GearShiftEndEvent -= OnGearShiftEnd;
        }
    }

    /// <summary>Hides the lamps of the other car, and is noticed by what stands beside the road.</summary>
    private void AddBody(float length)
    {
        var body = new SceneObject(Object.Name + "Body", Transform) { Layer = Layers.FlareBlocking };
        body.AddComponent(new BoxCollider { Center = new Vector3(0, 0.6f, -length / 2), Size = new Vector3(1.6f, 1, length - 0.3f) });
    }

    private void ShowDriving()
    {
        if (simCar is not { } car || model == null)
        {
            return;
        }
        if (car.IsRaceStarted)
        {
            model.RotateWheels(Speed * GameEngine.Time.FrameTime * WheelTurnPerMph, car.HasWheelspin);
        }
        model.SetTyreSmoke(car is { IsRaceStarted: true, HasWheelspin: true });
        model.envSpeed = Speed;
        if (car.state == Car.State.Revving)
        {
            if (car.IsRevvingUp)
            {
                model.AnimateForRevUp(RPM / car.CurrentGear.maxRPM.ToFloat());
            }
            else
            {
                model.AnimateForRevDown();
            }
        }
    }

    private void ShowNitro(bool isOn)
    {
        nitroEnabled = isOn;
        if (isOn)
        {
            nitroParticles?.Play();
            model?.EnableNitro();
            carAudio?.StartNitro();
            return;
        }
        if (nitroParticles != null)
        {
            nitroParticles.StartColor = nitroParticles.StartColor.WithAlpha(FaintAlpha);
        }
        model?.DisableNitro();
    }

    private void OnGearShiftStart(int currentGear, Car.ShiftType shiftType)
    {
        if (isPlayer)
        {
            carAudio?.PlayGearShift(shiftType);
        }
        model?.AnimateForGearShift();
    }

    private void OnGearShiftEnd()
    {
        carAudio?.PlayExhaust();
        model?.PopExhausts();
    }

    private void Warn(string text)
    {
        if (loggingEnabled)
        {
            Log.Warning(text);
        }
    }
}
