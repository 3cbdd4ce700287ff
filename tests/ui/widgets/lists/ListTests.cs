/*
 * Checks the scrolling lists: free gliding, snapping to an element, the ring, pages, the framed
 * scroll and the vertical columns. CreateList and CreateVertical build them from plain scene
 * objects, with sizes chosen so that positions can be worked out by hand. Tests send Pressed,
 * Dragged and Released in that order or set currentCoord and speed directly, then step frames,
 * since the lists move as time passes.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI.Tests;

public sealed class ListTests : MenuFixture
{
    /// <summary>
    /// Distance from one element to the next in CreateList: the length of 100 plus the offset of
    /// 10.
    /// </summary>
    private const float Pitch = 110;

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_stops_at_its_end()
    {
        var list = CreateList<HorizontalScrollList>(20);
        // Snapping would pull the list to an element and hide the free glide that is measured
        // here.
        list.snapToElement = false;
        list.FitBoundsToLength();
        var begin = list.currentCoord;

        list.Pressed(new Vector2(700, 0));
        list.Dragged(new Vector2(636, 0));
        Frames(1);
        // Dragging 64 to the left moves the list the same way by 2 × 0.05 × 384 = 38.4 units.
        Assert.Equal(begin - (2 * 0.05f * list.camScale), list.currentCoord, 1);

        list.Released();
        var speed = list.speed;
        Frames(1);
        // After the release each frame keeps nine tenths of the speed.
        Assert.Equal(0.9f * speed, list.speed, 2);

        // Fast enough to overshoot the lower bound at once. The list has to stop exactly at start
        // and lose its speed, not keep pushing.
        list.speed = -5000;
        Frames(5);
        Assert.Equal((list.start, 0), (list.currentCoord, list.speed));
        Assert.Equal(list.start, list.Transform.LocalPosition.X);
    }

    [Fact]
    public void A_short_list_is_centred_and_stands_still()
    {
        var list = CreateList<HorizontalScrollList>(3);
        list.snapToElement = false;
        list.FitBoundsToLength();

        Assert.Equal(list.start, list.end);
        // The content is 340 long: three times 110, plus 10. The sum gives -110, which brings the
        // middle element, at 110, to zero. Equal bounds leave no way to scroll.
        Assert.Equal(10 + 50 - (340 / 2), list.currentCoord);
    }

    [Fact]
    public void A_list_comes_to_rest_on_the_nearest_element_and_tells_of_it()
    {
        var list = CreateList<HorizontalScrollList>(5);
        list.RefreshEnd();
        list.MoveBoundsBack();
        list.ForceCurrentElement(0, focus: true);

        list.Pressed(Vector2.Zero);
        // 1.7 elements along, so the nearest is number 2, and it becomes current while the list is
        // still held.
        list.currentCoord = -1.7f * Pitch;
        Frames(5);
        Assert.Equal(2, list.currentElementIndex);

        list.Released();
        // Takes away what is left of the movement, so that snapping alone brings the list from
        // -187 to -220.
        list.speed = 0;
        Seconds(3);
        Assert.Equal(-2 * Pitch, list.currentCoord, 0.5);

        list.AutoChangeCurrentElement(-1);
        // The argument is an index, not a step: -1 wraps round to the last of five, whereas a step
        // back from 2 would give 1.
        Assert.Equal(4, list.currentElementIndex);
    }

    [Fact]
    public void A_ring_brings_back_on_one_side_what_leaves_on_the_other()
    {
        var list = CreateList<CyclicHorizontalList>(6);
        list.snapToElement = false;
        list.elementLength = 100;
        list.BalanceList();
        // Six elements in columns 0 to 5 are balanced around the middle: the last two move six
        // columns to the left, from 4 and 5 to -2 and -1.
        Assert.Equal([0, 1, 2, 3, -2, -1], Columns(list));

        list.Pressed(Vector2.Zero);
        // The ring moves right by most of a column, so element 3 leaves there and comes back at 3
        // - 6 = -3. Moving back reverses it.
        list.currentCoord = 0.8f * Pitch;
        Frames(2);
        Assert.Equal([0, 1, 2, -3, -2, -1], Columns(list));

        list.currentCoord = 0;
        Frames(1);
        Assert.Equal([0, 1, 2, 3, -2, -1], Columns(list));
    }

    /// <summary>
    /// Swiping left goes to the next page. The first and last pages have no neighbour on one side,
    /// and a swipe of 30 stays below the threshold of 50.
    /// </summary>
    [Theory]
    [InlineData(0, 300, 0)]
    [InlineData(0, -300, 1)]
    [InlineData(2, -300, 2)]
    [InlineData(2, 300, 1)]
    [InlineData(1, 30, 1)]
    public void A_swipe_turns_the_page_where_there_is_one(int page, float swipe, int expected)
    {
        var pages = new SceneObject("pages").AddComponent(new PagedHorizontalRoller
        {
            pageCount = 3,
            pageWidth = 1000,
            start = -2000,
            changePageThreshold = 50,
            camScale = 384,
            currentPageIndex = page,
        });
        var told = new List<int>();
        pages.SetOnPageChange(told.Add);

        pages.Pressed(new Vector2(600, 300));
        pages.Dragged(new Vector2(600 + swipe, 300));
        pages.Released();
        Seconds(1);

        Assert.Equal(expected, pages.currentPageIndex);
        // Listeners get the page counted from one, and hear nothing if the page stays the same.
        Assert.Equal(expected == page ? [] : [expected + 1], told);
        Assert.Equal(-1000 * expected, pages.currentCoord, 1);
    }

    [Fact]
    public void Rows_of_a_frame_scroll_are_pressed_where_they_are_seen_and_only_there()
    {
        var presses = new SceneObject("counter").AddComponent<PressCounter>();
        var rows = Enumerable.Range(0, 20).Select(row => Ui.ListRow(null, $"row {row}").Calls(presses.Count)).ToArray();
        var frame = Ui.Scroll(Ui.Column(8, rows)).Sized(500, 300);
        Ui.Screen("list", frame.At(Anchor.Left));
        Frames(2);
        // The frame is 300 high, so its top is at 150; half a row, 34, below that lies the centre
        // of the first row.
        Assert.Equal(150 - 34, rows[0].Transform.Position.Y, 1);

        // Row 6 lies below the frame: 116 - 6 × (68 + 8) = -340, past the lower edge at -150. A
        // tap there must not reach it.
        Tap(rows[6]);
        Frames(1);
        Assert.Equal(0, presses.Presses);

        // Turning the wheel brings row 6 into the frame and moves row 0 out at the top, so the
        // same tap now counts.
        Input.Feed(new InputSnapshot { Pointer = PointOf(frame), Wheel = -2 });
        Seconds(2);
        Assert.True(rows[0].Transform.Position.Y > 150);
        Tap(rows[6]);
        Frames(1);
        Assert.Equal(1, presses.Presses);

        var point = PointOf(frame);
        for (var i = 0; i < 20; i++)
        {
            // Moves up in small steps like a finger, far past the end. This scrolls without
            // pressing a row, and the last row comes to rest against the lower edge.
            Press(point + new Vector2(0, 30 * i));
        }
        Release(point + new Vector2(0, 600));
        Seconds(2);
        Assert.Equal(1, presses.Presses);
        Assert.Equal(-150 + 34, rows[^1].Transform.Position.Y, 1);
    }

    [Fact]
    public void Lines_fill_their_columns_from_the_top()
    {
        var list = CreateVertical(columns: 2);
        for (var i = 0; i < 5; i++)
        {
            list.AddElement(new SceneObject("line").Transform, 50);
        }
        list.RefreshEnd();

        // Lines go across the columns first and then down, 50 + 10 = 60 for each row. The bound is
        // the offset plus the way to the third row: 10 + 120.
        Assert.Equal(
            [(0, 0), (100, 0), (0, -60), (100, -60), (0, -120)],
            list.GetElements().Select(item => ((int)item.LocalPosition.X, (int)item.LocalPosition.Y)));
        Assert.Equal(10 + (2 * 60), list.end);

        list.Clear();
        list.AddElement(new SceneObject("line").Transform);
        // Clear has to reset the filling too, or this line would land where the sixth one
        // belonged.
        Assert.Equal(Vector3.Zero, list.GetElements()[0].LocalPosition);
    }

    /// <summary>
    /// Gives places as whole columns, rounded because the positions are floats.
    /// </summary>
    private static int[] Columns(HorizontalScrollList list) =>
        [.. list.items.Select(item => (int)MathF.Round(item.LocalPosition.X / Pitch))];

    private static T CreateList<T>(int count)
        where T : HorizontalScrollList, new()
    {
        var slot = new SceneObject("slot").Transform;
        var list = new SceneObject("list").AddComponent(new T { slots = [slot], elementLength = 100, offset = 10, camScale = 384 });
        for (var i = 0; i < count; i++)
        {
            list.AddElement(new SceneObject($"{i}").Transform);
        }
        return list;
    }

    private static VerticalScrollList CreateVertical(int columns)
    {
        var slots = Enumerable.Range(0, columns).Select(_ => new SceneObject("slot").Transform).ToArray();
        for (var i = 0; i < columns; i++)
        {
            // The slots get their places before the list is made, since the lines take their x
            // from them.
            slots[i].LocalPosition = new Vector3(100 * i, 0, 0);
        }
        return new SceneObject("list").AddComponent(new VerticalScrollList { slots = slots, offset = 10 });
    }
}
