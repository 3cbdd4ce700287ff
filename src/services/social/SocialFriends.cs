using System.Globalization;

namespace VortaRun.Services;

/// <summary>A request that waits for the player on the network.</summary>
internal sealed record SocialRequest(string Id, string From, string Data, DateTime CreatedAt);

/// <summary>What the network remembers of the player.</summary>
internal sealed class SocialState
{
    public bool IsLoggedIn { get; set; }

    /// <summary>The last day for which the friends have made up their minds.</summary>
    public int PlannedDay { get; set; }

    public int RequestCount { get; set; }

    /// <summary>Requests by the time at which they arrive, also those still to come.</summary>
    public List<SocialRequest> Requests { get; set; } = [];
}

/// <summary>The player's friends on the network, who answer requests and send gifts and asks of their own.</summary>
internal sealed class SocialFriends(SocialState state, int seed)
{
    private const int Count = 40;

    private static readonly string[] Wishes = ["SEND|FUEL", "SEND|PB", "ASK|FUEL", "ASK|PB", "SEND|KC", "ASK|KC"];

    public IReadOnlyList<InventedPlayer> All { get; } = InventedPlayers.Make(seed, "9000", Count);

    public InventedPlayer? Find(string id) => All.FirstOrDefault(friend => friend.Id == id);

    /// <summary>The requests that have arrived, the newest first.</summary>
    public IReadOnlyList<SocialRequest> Arrived(DateTime now)
    {
        PlanDay(now);
        return [.. state.Requests.Where(request => request.CreatedAt <= now).OrderByDescending(request => request.CreatedAt)];
    }

    /// <summary>Most friends grant what they are asked for, some after minutes and some after an hour.</summary>
    public void Receive(string friendId, string data, DateTime now)
    {
        var chance = InventedPlayers.Chance(seed, friendId, data, state.RequestCount);
        if (data.Split('|') is ["ASK", var item] && chance < 0.8)
        {
            Add(friendId, $"SEND|{item}", now.AddMinutes(1 + (chance * 75)));
        }
    }

    /// <summary>Lets a request arrive at a time.</summary>
    public void Add(string from, string data, DateTime at)
    {
        state.RequestCount++;
        var id = string.Create(CultureInfo.InvariantCulture, $"7{state.RequestCount:D9}");
        state.Requests.Add(new SocialRequest(id, from, data, at));
    }

    // Once a day a few friends think of the player by themselves, spread over the hours to come.
    private void PlanDay(DateTime now)
    {
        var day = DateOnly.FromDateTime(now).DayNumber;
        if (state.PlannedDay == day)
        {
            return;
        }
        state.PlannedDay = day;
        foreach (var friend in All.Where(friend => InventedPlayers.Chance(seed, friend.Id, day) < 0.12))
        {
            var wish = Wishes[(int)(InventedPlayers.Chance(seed, friend.Id, day, "wish") * Wishes.Length)];
            Add(friend.Id, wish, now.AddHours(InventedPlayers.Chance(seed, friend.Id, day, "time") * 12));
        }
    }
}
