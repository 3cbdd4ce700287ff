using System.Text.Json;

namespace VortaRun.Services;

/// <summary>Keeps live events going for as long as the game is played: each rotation runs its events in turn, and pauses between them.</summary>
public sealed class LiveEventCalendar(string[][] rotations)
{
    public const string FileName = "live_events.json";

    private const int DaysPerEvent = 3;

    /// <summary>The pause leaves the player a day to claim what was won.</summary>
    private const int DaysOfPause = 1;

    private const int DaysPerTurn = DaysPerEvent + DaysOfPause;

    private static readonly DateTime FirstDay = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public IEnumerable<string> EventIds => rotations.SelectMany(events => events);

    /// <summary>Reads the rotations, each of them a list of event ids.</summary>
    public static LiveEventCalendar Read(string json) =>
        JsonSerializer.Deserialize<string[][]>(json) is { } rotations && Array.TrueForAll(rotations, events => events is { Length: > 0 })
            ? new LiveEventCalendar(rotations)
            : throw new JsonException("It must be a list of lists of events.");

    /// <summary>The events of the day, as the game reads them; during a pause the next one, so that players can wait for it.</summary>
    public string GetEvents(DateTime now) => JsonSerializer.Serialize(new
    {
        active_ops_id = rotations.Select((events, offset) => GetEvent(events, offset, now)).DistinctBy(run => run.Key).ToDictionary(),
    });

    /// <summary>The rotations begin a day after one another, so that there is always an event to race in.</summary>
    private static KeyValuePair<string, object> GetEvent(string[] events, int offset, DateTime now)
    {
        var turn = (int)Math.Floor(((now - FirstDay).TotalDays - offset + DaysOfPause) / DaysPerTurn);
        var start = FirstDay.AddDays(offset + (turn * DaysPerTurn));
        return new(events[((turn % events.Length) + events.Length) % events.Length], new
        {
            sub_id = $"{start:yyyy_MM_dd}",
            date = $"{start:yyyy-MM-ddTHH:mm:ss}",
            dur = DaysPerEvent,
        });
    }
}
