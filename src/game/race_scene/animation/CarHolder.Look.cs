/*
 * Gives the car model its paint, plate, decal and neon before the race, and passes the state of
 * the simulated car on to it while driving. The setup methods for player and opponent both go
 * through Dress and then choose the neon by their own rules. ShowDriving and ShowNitro work on the
 * same model afterwards. The model may be missing, in which case the calls to it are skipped.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// Dresses the model for the race and shows on it what the simulated car does.
public sealed partial class CarHolder
{
    private const float WheelTurnPerMph = 100;
    private const float FaintAlpha = 0.12f;
    private const int TutorialPlayerNeon = 1;
    private const int TutorialOpponentNeon = 4;

    private bool nitroEnabled;

    /// <summary>The trail that the nitro leaves behind, besides the flames at the exhausts.</summary>
    public ParticleSystem? nitroParticles { get; init; }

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

    /// <summary>
    /// Neon comes from the player's current car if it was bought for it. The tutorial colour is
    /// used only when there is no current car, in the two steps named below.
    /// </summary>
    public void SetupModel(CarColorPreset colorPreset, string? decalId, int mapTier, int carTier, Color decalColor)
    {
        Dress(colorPreset, decalId, mapTier, carTier, decalColor);
        if (CarManager.Instance.CurrentPlayerCar is { } car)
        {
            if (car.areNeonsBought)
            {
                model?.SetNeonColor(car.currentNeonColorId);
            }
        }
        else if (TutorialManager.Instance.Step is TutorialStep.SoloRace or TutorialStep.InitialOpponentRace)
        {
            model?.SetNeonColor(TutorialPlayerNeon);
        }
    }

    public void SetupOpponentModel(
        CarColorPreset colorPreset, string? decalId, int mapTier, int carTier, Color decalColor, int neonColorId)
    {
        Dress(colorPreset, decalId, mapTier, carTier, decalColor);
        if (RemoteConfig.Instance.NeonsEnabled)
        {
            // In the tutorial's first race against an opponent the fixed colour overrides the one
            // passed in.
            model?.SetNeonColor(TutorialManager.Instance.Step == TutorialStep.InitialOpponentRace ? TutorialOpponentNeon : neonColorId);
        }
    }

    public void SetupModelPartGroups(string? id) => model?.SetExtraPartGroup(id);

    /// <summary>
    /// The paint goes on first and the decal colour last, after the model has been set up for the
    /// race.
    /// </summary>
    private void Dress(CarColorPreset colorPreset, string? decalId, int mapTier, int carTier, Color decalColor)
    {
        model?.Setup(colorPreset, decalId);
        SetupModel(mapTier, carTier);
        model?.SetDecalColor(decalColor);
    }

    /// <summary>Hides the lamps of the other car, and is noticed by what stands beside the road.</summary>
    private void AddBody(float length)
    {
        var body = new SceneObject(Object.Name + "Body", Transform) { Layer = Layers.FlareBlocking };
        // For a length of 4.4 the box reaches from z = -0.15 to -4.25, so it ends 0.15 short of
        // the car at both ends.
        body.AddComponent(new BoxCollider { Center = new Vector3(0, 0.6f, -length / 2), Size = new Vector3(1.6f, 1, length - 0.3f) });
    }

    /// <summary>
    /// Meant to run once a frame, since the wheels turn by the time of one frame.
    /// </summary>
    private void ShowDriving()
    {
        if (simCar is not { } car || model == null)
        {
            return;
        }
        if (car.IsRaceStarted)
        {
            // At a speed of 60 and a frame of 1/60 second the value passed is 100.
            model.RotateWheels(Speed * GameEngine.Time.FrameTime * WheelTurnPerMph, car.HasWheelspin);
        }
        // Called with false as well, so that the smoke ends with the wheelspin.
        model.SetTyreSmoke(car is { IsRaceStarted: true, HasWheelspin: true });
        model.envSpeed = Speed;
        if (car.state == Car.State.Revving)
        {
            if (car.IsRevvingUp)
            {
                // The share of the gear's highest revs: 4000 of 8000 gives 0.5.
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
            // Nitro's end does not stop the trail here but thins its start colour, while the
            // model's own nitro is switched off.
            nitroParticles.StartColor = nitroParticles.StartColor.WithAlpha(FaintAlpha);
        }
        model?.DisableNitro();
    }
}
