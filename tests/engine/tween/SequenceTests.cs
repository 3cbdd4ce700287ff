/*
 * Checks how sequences place their parts in time, repeat, run backwards and complete early. The
 * tests build a sequence on one item made afresh in the constructor, advance it with frames, and
 * compare the item's transform and the callbacks noted in Notes. Times are in seconds, at 60
 * frames each.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class SequenceTests : EngineFixture
{
    private readonly Transform item;

    public SequenceTests() => item = new SceneObject("item").Transform;

    [Fact]
    public void Parts_run_after_together_with_or_at_a_time()
    {
        // Move and scale share 0 to 0.5, the call comes at 0.5, the wait ends at 1 and the way
        // back at 1.5, which is frame 90. Insert counts from the start of the sequence, so its
        // call falls into the first move.
        Tweens.Sequence()
            .Append(item.LocalMoveXTo(10, 0.5).With(Ease.Linear).OnComplete(() => Notes.Add("moved")))
            .Join(item.ScaleTo(3, 0.5).With(Ease.Linear))
            .Append(() => Notes.Add("call"))
            .AppendWait(0.5)
            .Append(item.LocalMoveXBy(-4, 0.5).OnStart(() => Notes.Add("back")))
            .Insert(0.25, () => Notes.Add("quarter"))
            .OnComplete(() => Notes.Add("end"));

        Frames(15);
        Assert.Equal(5, item.LocalPosition.X, 3);
        // Halfway from a scale of 1 to 3.
        Assert.Equal(2, item.LocalScale.X, 3);
        Frames(74);
        Assert.Equal(["quarter", "moved", "call", "back"], Notes);
        Frames(1);

        Assert.Equal("end", Notes[^1]);
        Assert.Equal(6, item.LocalPosition.X);
    }

    [Fact]
    public void Each_round_runs_all_parts_from_their_first_start_values()
    {
        var sequence = Tweens.Sequence()
            .Append(item.LocalMoveXBy(10, 0.25))
            .Append(item.LocalMoveXBy(10, 0.25))
            .Append(() => Notes.Add(item.LocalPosition.X.ToString()))
            .Loop(3);

        // Frames far longer than a round must not lose calls.
        for (var i = 0; i < 5; i++)
        {
            // Five frames of a third make 1.67 seconds, enough for three rounds of 0.5. One frame
            // can therefore end a round or span parts of two, and the call in it must still come.
            GameEngine.Frame(1f / 3);
        }

        Assert.True(sequence.IsFinished);
        // If a round read its start anew instead of going back to the first one, this would be 20,
        // 40, 60.
        Assert.Equal(["20", "20", "20"], Notes);
    }

    [Fact]
    public void On_its_way_back_a_sequence_undoes_its_parts_in_reverse()
    {
        Tweens.Sequence()
            .Append(item.LocalMoveXTo(10, 0.5).With(Ease.Linear))
            .Append(item.LocalMoveXTo(30, 0.5).With(Ease.Linear))
            .Loop(2, LoopKind.BackAndForth);

        // At 1.25 seconds the way back is a quarter second old, so the second part is half undone,
        // between 30 and 10.
        Frames(75);
        Assert.Equal(20, item.LocalPosition.X, 2);
        Frames(15);
        Assert.Equal(10, item.LocalPosition.X, 2);
        Frames(30);

        Assert.Equal(0, item.LocalPosition.X);
    }

    [Fact]
    public void Completing_a_sequence_does_all_that_was_still_to_come()
    {
        var sequence = Tweens.Sequence()
            .Append(item.LocalMoveXTo(10, 1))
            .Append(() => Notes.Add("call"))
            .Append(item.LocalMoveTo(new Vector3(1, 2, 3), 1).After(1))
            .OnComplete(() => Notes.Add("end"));

        // Delays are skipped too, and the callbacks run in order. The frames that follow show that
        // nothing happens a second time.
        sequence.Complete();
        Frames(300);

        Assert.Equal(["call", "end"], Notes);
        Assert.Equal(new Vector3(1, 2, 3), item.LocalPosition);
    }

    [Fact]
    public void A_punch_swings_out_and_ends_where_it_began()
    {
        var largest = 0f;
        item.PunchScale(new Vector3(0.25f), 0.5, swings: 0, elasticity: 2).OnStep(() => largest = MathF.Max(largest, item.LocalScale.X));

        Frames(30);

        // With no swings there is one push to 1 + 0.25, and then back to exactly the old scale.
        Assert.Equal(1.25f, largest, 2);
        Assert.Equal(Vector3.One, item.LocalScale);
    }
}
