/*
 * Drives the debug tools through the cells of an on-screen grid, through direct calls and through
 * what they write to the log. PressCell turns a column into a pointer press and release,
 * OpenProtoRace loads the scene with the race of two cars, and CreateContent supplies the career
 * data.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.Connectivity.Internal;

namespace VortaRun.Game.Tests;

public class DebugToolTests : StartupFixture
{
    /// <summary>
    /// Cell 0 starts, stops and resumes the race, cell 2 takes ten steps and cell 5 resets it.
    /// </summary>
    [Fact]
    public void Two_cars_race_stop_and_are_stepped_by_hand()
    {
        ProtoRace proto = OpenProtoRace();
        SimRace race = proto.simRace;
        PressCell(0);
        Seconds(3.5f);
        Assert.Equal(SimRace.Phase.Racing, race.phase);
        Assert.True(proto.carMocks[0].Transform.Position.X > proto.startObject.Transform.Position.X);

        PressCell(0);
        FInt stopped = race.totalTime;
        Seconds(1);
        Assert.Equal(stopped, race.totalTime);
        PressCell(2);
        Assert.Equal(stopped + (race.timeStep * 10), race.totalTime);

        PressCell(0);
        // The lower bound is ten steps of 1/64 second, the ones taken by hand; the upper one
        // leaves room for the few frames after resuming, but not for the second spent in pause.
        Assert.InRange((race.totalTime - stopped).ToFloat(), 10 / 64f, 0.3f);
        PressCell(5);
        Assert.Equal(FInt.ZeroF, race.totalTime);
    }

    [Fact]
    public void A_race_started_in_pause_is_at_its_first_racing_step()
    {
        SimRace race = OpenProtoRace().simRace;
        PressCell(1);
        Assert.Equal(FInt.ZeroF, race.totalTime);
        // The first press only sets the race up in pause; the second takes one step, in which the
        // cars already move.
        PressCell(1);
        Assert.All(race.cars, car => Assert.Equal((1, true), (car.framesPlayed, car.Speed > 0)));
    }

    [Fact]
    public void A_debug_race_takes_a_recorded_opponent_or_a_driver()
    {
        GameData.Init(force: false);
        var asset = new DebugRaceAsset();
        Assert.Equal(100, asset.CreateRaceData(tier: 1).opponent!.rating);

        // An open brace alone is no valid JSON, so the replay is refused and the error logged.
        asset.SetFromSerializedReplay("{");
        Assert.False(asset.replayValid);
        Assert.True(HasLogged(LogLevel.Error, "Cant parse replay string: "));

        var replay = new SimCarReplay
        {
            carDescriptor = new CarDescriptor { id = "12" },
            inputs = [new CarInputFrame { throttle = true }],
            time = 14000,
            playerName = "Ash",
        };
        asset.SetFromSerializedReplay(replay.ToJson());
        var race = asset.CreateRaceData(tier: 1);
        Assert.Equal(("Ash", 14000, true), (race.opponent!.name, race.targetTime, race.opponent.UseReplay));
        asset.ClearReplay();
        Assert.Equal(0, asset.CreateRaceData(tier: 1).targetTime);
    }

    [Fact]
    public void The_simulator_times_every_car_that_has_a_model()
    {
        GameData.Init(force: false);
        GameData.instance.cars[0].modelId = "Car_";
        var panel = new SceneObject("panel").AddComponent<GameSimulatorGUI>();
        panel.SimulateAllCars();

        // The result is one log entry with a line per car. The range drops the first and last
        // piece of the split, leaving rows of nine tab-separated columns that begin with the car's
        // id.
        var rows = LogLines.Select(line => line.Text).Single(text => text.Contains("Result:\n")).Split('\n')[1..^1];
        Assert.Equal(["12", "21", "22", "31", "32", "41", "42", "51", "52"], rows.Select(row => row.Split('\t')[0]));
        Assert.All(rows, row => Assert.Equal(9, row.Split('\t').Length));
    }

    [Fact]
    public void The_listed_packages_and_the_kind_of_connection_can_be_looked_up()
    {
        var manifest = new PackageManifest { Hashes = { ["content/x"] = "12ab" } };
        Publish("packages/main", AssetPackage.Write(new Dictionary<string, object> { [PackageManifest.AssetName] = manifest }, ContentRecords.Types));
        new SceneObject("packages").AddComponent<DebugAssetBundles>();
        new SceneObject("network").AddComponent<ConnectivityExample>();
        Seconds(1);
        PressCell(1);

        Assert.True(HasLogged(LogLevel.Information, "AB: content/x => 12ab"));
        Assert.True(HasLogged(LogLevel.Information, "Is connected WIFI?: True"));
    }

    [Fact]
    public void The_grid_of_tools_has_14_columns_and_10_rows()
    {
        Screen.SetSize(1920, 1080);
        GUIGrid.Box(2, 1, 3, 2, "");
        // A column is 1920 / 14 = 137.14 wide and a row 108 high: column 2 begins at 274, three
        // columns span 411 and two rows 216.
        Assert.Equal(new Rect(274, 108, 411, 216), Assert.Single(Overlay.Items).Area);
    }

    protected override GameData CreateContent() => TestCareer.Create();

    private static ProtoRace OpenProtoRace()
    {
        GameEngine.Scenes.Load(DebugScenes.ProtoRace);
        Seconds(1);
        return SceneObject.FindFirst<ProtoRace>()!;
    }

    /// <summary>Presses the button in a column of the grid's first row.</summary>
    private static void PressCell(int column)
    {
        // Aims at the middle of the column, 20 pixels below the top, as y counts from the bottom.
        // Press and release need a frame each, so a call moves the game on by two frames.
        var point = new Vector2((column + 0.5f) * Screen.Width / 14, Screen.Height - 20);
        Input.Feed(new InputSnapshot { Pointer = point, IsPointerDown = true });
        Frames(1);
        Input.Feed(new InputSnapshot { Pointer = point });
        Frames(1);
    }
}
