using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>A game whose operators publish small live events, on the fourth of May at noon universal time.</summary>
public abstract class LiveEventsFixture : CareerFixture
{
    private readonly DirectoryInfo published = Directory.CreateTempSubdirectory("vorta-live-events-");

    protected static GameEventsManager Events => GameEventsManager.Instance;

    /// <summary>The goal of the event that counts perfect shifts.</summary>
    protected static PerfectShiftsGoal Shifts => Held("perfect_shifts").Goal!;

    protected override string PublishedFolder => published.FullName;

    /// <summary>The packages that the game has asked the server for since the last question.</summary>
    protected static string[] Downloads
    {
        get
        {
            string[] all = [.. Hosted.StandIns.StaticFiles.Journal.Select(call => call.Split('/')[^1])];
            return all[Seen..(Seen = all.Length)];
        }
    }

    private static int Seen { get; set; }

    public override void Dispose()
    {
        base.Dispose();
        published.Delete(recursive: true);
        Seen = 0;
        GC.SuppressFinalize(this);
    }

    /// <summary>Publishes the calendar, one "id|run|start|days" for each event; the times are those of this May.</summary>
    protected static void Schedule(params string[] events)
    {
        var runs = events.Select(text => text.Split('|')).Select(run =>
            $"\"{run[0]}\":{{\"sub_id\":\"{run[1]}\",\"date\":\"2026-05-{run[2]}\",\"dur\":{run[3]}}}");
        PublishCalendar($"{{\"active_ops_id\":{{{string.Join(',', runs)}}}}}");
    }

    protected static void PublishCalendar(string text)
    {
        var service = Hosted.StandIns.RemoteConfiguration;
        service.Published["liveops_main"] = text;
        service.Published["liveops_availability"] = "3";
        service.Published["liveops_url"] = "https://standin.invalid/events";
        Hosted.RemoteConfiguration.FetchAndActivate();
        Frames(3);
        Events.RefreshConfig();
    }

    /// <summary>Publishes the packages of events, and the list of them.</summary>
    protected void Publish(params GameEventHolder[] holders)
    {
        var folder = published.CreateSubdirectory("events").FullName;
        var manifest = new PackageManifest { Hashes = [] };
        foreach (var holder in holders)
        {
            var content = Pack(holder.eventId, holder);
            manifest.Hashes[$"events-{holder.eventId}"] = PackageCache.Hash(content);
            File.WriteAllBytes(Path.Combine(folder, $"events-{holder.eventId}"), content);
        }
        File.WriteAllBytes(Path.Combine(folder, PackageManifest.PackageName), Pack(PackageManifest.AssetName, manifest));
    }

    /// <summary>Does what opening the screen does.</summary>
    protected static void Open()
    {
        Events.RefreshData();
        Frames(20);
        Assert.True(Events.IsDataValid);
        Events.StartAllCurrentEvents();
    }

    /// <summary>An event with sets of races of which each pays 100 cash times its place.</summary>
    protected static GameEventHolder Create(string id, int races = 3, int sets = 1, string car = "", int gold = 0) => new()
    {
        eventId = id,
        completionRewardCarId = car,
        completionAlternativePremiumCurrencyReward = gold,
        raceGroups = [.. Enumerable.Range(1, sets).Select(set => new EventRaceGroup
        {
            id = id,
            raceSetId = set,
            races = [.. Enumerable.Range(0, races).Select(step => new EventRaceData
            {
                step = step,
                eventReward = new GameEventReward { type = GameEventRewardType.Soft, amount = 100 * (step + 1) },
            })],
        })],
    };

    protected static ActiveGameEvent Held(string id) => Events.GetActiveEvents().Single(held => held.eventId == id);

    protected static void WinNext(string id, int set = 1) => Win(Held(id).GetCurrentRace(set)!);

    protected void GoTo(string day) =>
        Clock.SetUtc(DateTime.Parse($"2026-05-{day}", CultureInfo.InvariantCulture));

    /// <summary>The events that the player has, each with its first letter of status.</summary>
    protected static string Show() =>
        string.Join(' ', Events.GetActiveEvents().Select(held => $"{held.eventId}:{held.subId}:{held.status}:{held.GetMainScore(1)}"));

    private static byte[] Pack(string name, object record) =>
        AssetPackage.Write(new Dictionary<string, object> { [name] = record }, ContentRecords.Types);
}
