namespace VortaRun.Engine;

/// <summary>The states of an animated thing, each showing a clip, and the ways between them. The first state is where it begins.</summary>
public sealed class StateGraph
{
    private readonly List<(string Name, AnimationClip Clip, float Speed)> states = [];
    private readonly List<(string? From, string To, string? Trigger)> ways = [];

    internal IReadOnlyList<(string Name, AnimationClip Clip, float Speed)> States => states;

    public StateGraph State(string name, AnimationClip clip, float speed = 1)
    {
        states.Add((name, clip, speed));
        return this;
    }

    /// <summary>Leads to a state when a trigger is set, from one state or, without a name, from any.</summary>
    public StateGraph On(string trigger, string to, string? from = null)
    {
        ways.Add((from, to, trigger));
        return this;
    }

    /// <summary>Leads on when a state's clip has ended.</summary>
    public StateGraph Then(string from, string to)
    {
        ways.Add((from, to, null));
        return this;
    }

    /// <summary>Finds the first way out of a state whose trigger is set.</summary>
    internal bool TryFollow(string state, HashSet<string> triggers, out string trigger, out string to)
    {
        foreach (var way in ways)
        {
            if (way.Trigger != null && (way.From == null || way.From == state) && triggers.Contains(way.Trigger))
            {
                (trigger, to) = (way.Trigger, way.To);
                return true;
            }
        }
        (trigger, to) = ("", "");
        return false;
    }

    internal string? AfterEnd(string state)
    {
        foreach (var way in ways)
        {
            if (way.Trigger == null && way.From == state)
            {
                return way.To;
            }
        }
        return null;
    }
}
