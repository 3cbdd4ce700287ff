using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>Races in their map scenes, driven through the keys as a player does.</summary>
public abstract class RaceFixture : GameFixture
{
    private const float F = 1f / 60;

    protected RaceFixture()
    {
        UiResources.Register(Path.Combine(AppContext.BaseDirectory, "assets"));
        GameScenes.Register();
        for (var steps = Global.InitCoroutine(); steps.MoveNext();)
        {
            Frames(1);
        }
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        LogLines.Clear();
    }

    protected static RaceControl Control => SceneObject.FindFirst<RaceControl>()!;

    protected static string ActiveScene => GameEngine.Scenes.ActiveName;

    public override void Dispose()
    {
        var errors = LogLines.Where(line => line.Level == LogLevel.Error && !IsExpected(line.Text)).ToArray();
        base.Dispose();
        Assert.Empty(errors);
    }

    protected override GameData CreateContent()
    {
        var content = TestCareer.Create();
        content.carDecalColors = [Color.White];
        return content;
    }

    protected static CarParams CarOf(string id = "11") => new() { id = id, colorId = 0 };

    protected static T RaceAgainst<T>(string carId, int tier = 1)
        where T : RaceData, new()
    {
        var race = new T { Tier = tier, opponent = new Opponent { name = "Ash", carParams = CarOf(carId) } };
        if (race is ZoneRaceData zoneRace)
        {
            zoneRace.opponents = [race.opponent];
        }
        return race;
    }

    /// <summary>Opens a race without its loader and waits until the cars stand on the line.</summary>
    protected static void Open(RaceData race, CarParams? car = null)
    {
        Race.SetNew(race, car ?? CarOf());
        GameEngine.Scenes.Load(MapScenes.GetName(race.Tier));
        // A second for the hand-over, and the cameras' way round the cars.
        Seconds(4);
    }

    protected static void RunUntil(Func<bool> condition, float frameTime = F)
    {
        for (var time = 0f; !condition(); time += frameTime)
        {
            Assert.True(time < 120, "It never came to pass");
            GameEngine.Frame(frameTime);
        }
    }

    /// <summary>Keeps keys down until told otherwise.</summary>
    protected static void Keep(params ReadOnlySpan<Key> keys) => Input.Feed(new InputSnapshot { HeldKeys = new KeySet(keys) });

    /// <summary>Presses the button that can be seen and does this.</summary>
    protected static void PressButton(string action)
    {
        Hand.Press(SceneObject.FindAll<MultiTouchButton>().Single(button => button.methodToCall == action));
        Frames(2);
    }

    protected static void PressBack() => Hand.Hold(Key.Escape);

    /// <summary>Revs into the green and shifts there, up to the finish.</summary>
    protected static void DriveWell()
    {
        Rev(() => Control.state == RaceControl.State.Started);
        RunUntil(() =>
        {
            var car = Control.player.car;
            var isGreen = car.CurrentPotentialShiftType == Car.ShiftType.Perfect && car.GearNum < car.MaxGear;
            Keep(isGreen && !car.IsShifting ? [Key.Space] : []);
            return Control.state == RaceControl.State.Finished;
        });
    }

    // The small content has cars without models, and nobody has built the window that asks for the age.
    private static bool IsExpected(string error) => error.Contains("No object for path: ");

    protected static void Rev(Func<bool> isOver)
    {
        RunUntil(() =>
        {
            var car = Control.player.car.simCar!;
            Keep(car.RPM < (car.CurrentGear.perfectRPM + car.CurrentGear.perfectMaxRPM) / 2 ? [Key.W] : []);
            return isOver();
        });
        Keep();
    }
}
