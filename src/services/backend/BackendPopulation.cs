using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>A player of the versus races with the replay that others race against.</summary>
internal sealed record BackendRival(string Id, string Name, int Power, string Game);

/// <summary>The other players of the versus races, with the replays that were published for them.</summary>
internal sealed class BackendPopulation(ServiceEnvironment environment)
{
    private const string FileName = "versus_players.json";
    private const int CountWithoutReplays = 200;

    private readonly Lazy<IReadOnlyList<BackendRival>> rivals = new(() => Load(environment));

    public IReadOnlyList<BackendRival> All => rivals.Value;

    public BackendRival? Find(string id) => All.FirstOrDefault(rival => rival.Id == id);

    /// <summary>Players whose rating lies in the range, in a chance order that the draw decides.</summary>
    public IEnumerable<BackendRival> Draw(int minPower, int maxPower, int count, int draw) => All
        .Where(rival => rival.Game.Length > 0 && rival.Power >= minPower && rival.Power <= maxPower)
        .OrderBy(rival => InventedPlayers.Chance(environment.Seed, rival.Id, draw))
        .Take(count);

    private static IReadOnlyList<BackendRival> Load(ServiceEnvironment environment)
    {
        var published = ReadPublished(environment.PublishedFile(FileName));
        var people = InventedPlayers.Make(environment.Seed, "B", published.Count > 0 ? published.Count : CountWithoutReplays);
        return [.. people.Select((person, index) => published.Count > 0
            ? new BackendRival(person.Id, published[index].Name ?? person.Name, published[index].Power, published[index].Game)
            : new BackendRival(person.Id, person.Name, 0, ""))];
    }

    private static List<PublishedReplay> ReadPublished(string? file)
    {
        try
        {
            return file is null ? [] : JsonSerializer.Deserialize<List<PublishedReplay>>(File.ReadAllText(file), JsonSerializerOptions.Web) ?? [];
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} is unreadable: {error.Message}");
            return [];
        }
    }

    /// <summary>One entry of the published file: the replay's text with its rating, and a name when it should have one of its own.</summary>
    private sealed record PublishedReplay(string? Name, int Power, string Game);
}
