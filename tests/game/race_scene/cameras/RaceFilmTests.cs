/*
 * Follows the cameras of a race from the presentation to the finish, and measures the memory that
 * a frame takes. RunUntil asks its condition before each frame, so the conditions here also note
 * the camera or set the keys. ActiveCamera tells cameras apart by the object they hang on, and
 * Note records its changes while checking that there is one listener.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

public class RaceFilmTests : RaceFixture
{
    private static RaceCameraControl Cameras => Control.cameraControl!;

    /// <summary>
    /// A camera without a parent gives an empty name, and so does having no camera at all. Two
    /// active ones would give both names with a space between them and fail the comparisons.
    /// </summary>
    private static string ActiveCamera => string.Join(
        ' ', SceneObject.FindAll<Camera>().Where(camera => camera is { Enabled: true, IsMain: true }).Select(camera => camera.Transform.Parent?.Object.Name));

    [Fact]
    public void The_film_goes_from_the_presentation_to_the_chase_with_one_pair_of_ears()
    {
        var seen = new List<string>();
        // Loaded by hand, because Open lets four seconds pass and the start of the film would be
        // missed.
        Race.SetNew(RaceAgainst<ZoneRaceData>("12"), CarOf());
        GameEngine.Scenes.Load(MapScenes.GetName(1));
        Seconds(0.5f);
        RunUntil(() =>
        {
            Note(seen);
            return Control.CanPause();
        });
        Assert.Equal(["", "Presentation", "Rivals", "Start"], seen);

        seen.Clear();
        Rev(() => Control.state == RaceControl.State.Started);
        RunUntil(() =>
        {
            Note(seen);
            return Cameras.IsChasing;
        });
        Note(seen);
        // In between the view glides on a camera of its own.
        Assert.Equal(["Start", "", "Tremble"], seen);
    }

    [Fact]
    public void A_skipped_presentation_ends_at_once_and_stays_ended()
    {
        Race.SetNew(RaceAgainst<ZoneRaceData>("12"), CarOf());
        GameEngine.Scenes.Load(MapScenes.GetName(1));
        RunUntil(() => ActiveCamera == "Presentation");
        PressButton(nameof(RaceUI.SkipIntroAction));
        Assert.Equal("Start", ActiveCamera);
        Assert.True(Control.CanPause());
        // Time enough for a presentation that was only interrupted to come back.
        Seconds(3);
        Assert.Equal("Start", ActiveCamera);
    }

    [Theory]
    [InlineData(true, "Side by side")]
    [InlineData(false, "Beaten")]
    public void The_finish_is_filmed_in_slow_motion_from_where_most_is_to_be_seen(bool isEven, string film)
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        if (isEven)
        {
            // The player has the same car as the opponent, so once it drives itself the two arrive
            // close together.
            Control.player.car.SetupForAI();
        }
        Rev(() => Control.state == RaceControl.State.Started);
        // With 0 the test never shifts and leaves that to the car. With 2 it shifts no further
        // than second gear, so the player falls behind.
        var shifts = isEven ? 0 : 2;
        RunUntil(() =>
        {
            var car = Control.player.car;
            Keep(car.GearNum < shifts && car.CurrentPotentialShiftType == Car.ShiftType.Perfect && !car.IsShifting ? [Key.Space] : []);
            return Control.raceWillEnd;
        });
        Assert.Equal(film, SceneObject.FindFirst<RaceEndCamera>()!.Object.Name);
        Frames(1);
        Assert.InRange(GameEngine.Time.Scale, 0.17f, 0.5f);
        Assert.Single(AudioListener.EnabledOnes);

        // Until the picture is covered there is time to see who has won.
        RunUntil(() => Control.state == RaceControl.State.Finished);
        Seconds(0.5f);
        Assert.InRange(GameEngine.Time.Scale, 0.17f, 0.5f);
    }

    [Fact]
    public void A_frame_of_the_race_leaves_hardly_any_garbage()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        Rev(() => Control.state == RaceControl.State.Started);
        // Leaves the start behind, so that what it allocates is not counted.
        Seconds(4);
        var garbage = new long[60];
        for (var frame = 0; frame < garbage.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames(1);
            garbage[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Sorted, the middle entry is the median. At least 31 of the 60 frames must stay within
        // 100 bytes, while a few costly ones do no harm.
        Array.Sort(garbage);
        // The time on the display is a new text in each frame.
        Assert.InRange(garbage[garbage.Length / 2], 0, 100);
    }

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        content.cars[0].modelId = "Car_35";
        return content;
    }

    private static void Note(List<string> seen)
    {
        Assert.InRange(AudioListener.EnabledOnes.Count, 1, 1);
        // Only changes are kept: Start, Start and Tremble in three frames become Start and
        // Tremble.
        if (seen.Count == 0 || seen[^1] != ActiveCamera)
        {
            seen.Add(ActiveCamera);
        }
    }
}
