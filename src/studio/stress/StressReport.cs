using System.Text.Json;

namespace VortaRun.Studio;

/// <summary>What the parent of a <see cref="StressPlayer"/> hears from it, a line each.</summary>
internal sealed class StressReport
{
    /// <summary>The state that the program found at its start, and whether the file had to be recovered.</summary>
    public const string Found = "found";

    /// <summary>A state in which the player had been at the end of a frame.</summary>
    public const string Stood = "stood";

    /// <summary>The state after a race has ended: it is on the disk, and none from before may come back.</summary>
    public const string Settled = "settled";

    /// <summary>The main screen is open under the right date, and this is what the player has.</summary>
    public const string Home = "home";

    public const string Menu = "menu";
    public const string Owed = "owed";
    public const string Fault = "fault";

    private readonly TaskCompletionSource start = new();
    private readonly TaskCompletionSource menu = new();
    private readonly TaskCompletionSource race = new();

    /// <summary>Any of these may be found by the next start.</summary>
    public HashSet<string> States { get; } = [];

    /// <summary>Those from before a race ended; only a backup may hold one.</summary>
    public HashSet<string> PastStates { get; } = [];

    public List<string> Faults { get; } = [];

    /// <summary>What the player had each time on the main screen.</summary>
    public List<Belonging[]> Belongings { get; } = [];

    public string FoundState { get; private set; } = "";

    public string Recovery { get; private set; } = "";

    /// <summary>The purchases that were paid and not handed over; none before anybody has looked.</summary>
    public int? OwedCount { get; private set; }

    /// <summary>Ends when the program has read what was saved.</summary>
    public Task Started => start.Task;

    /// <summary>Ends when the menu is open.</summary>
    public Task MenuOpened => menu.Task;

    /// <summary>Ends when a race has been settled.</summary>
    public Task RaceSettled => race.Task;

    public void Hear(string? line)
    {
        switch (line?.Split(' ', 2))
        {
            case [Found, var text] when text.Split(' ') is [var state, var recovery]:
                (FoundState, Recovery) = (state, recovery);
                States.Add(state);
                start.TrySetResult();
                break;
            case [Stood, var state]:
                States.Add(state);
                break;
            case [Settled, var state]:
                PastStates.UnionWith(States);
                States.Clear();
                States.Add(state);
                race.TrySetResult();
                break;
            // A program that is killed may leave half a line.
            case [Home, var belongings] when belongings.EndsWith(']'):
                Belongings.Add(JsonSerializer.Deserialize<Belonging[]>(belongings)!);
                break;
            case [Menu]:
                menu.TrySetResult();
                break;
            case [Owed, var count]:
                OwedCount = int.Parse(count);
                break;
            case [Fault, var text]:
                Faults.Add(text);
                break;
        }
    }
}
