using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Studio;

/// <summary>
/// Something that a player who has it may never have less of, until a date: goods, progress, and rewards that were paid, which else
/// would be paid again.
/// </summary>
/// <param name="ReplacedGame">Tells which saved game has last made room for the account's copy: whoever takes that has what is in it.</param>
internal sealed record Belonging(string Name, long Count, DateTime Until, string ReplacedGame)
{
    public static Belonging[] FindAll()
    {
        var replaced = PackageCache.Hash(Encoding.UTF8.GetBytes(GameEngine.Preferences.GetText(SaveManager.PrefsKey + "_backup")))[..12];
        return [.. FindLasting().Select(item => (item.Name, item.Count, Until: DateTime.MaxValue)).Concat(FindPassing())
            .Select(item => new Belonging(item.Name, item.Count, item.Until, replaced))];
    }

    private static IEnumerable<(string Name, long Count)> FindLasting()
    {
        var races = RaceManager.Instance;
        return
        [
            ("races", races.TotalRacesCompleted),
            ("tier", races.UnlockedTier),
            .. races.tiers.Select((tier, index) => ($"boss races of tier {index + 1}", (long)tier.bossRaceGroup.CurrentTotalStep)),
            ("earned cash", ProfileData.TotalCash),
            ("larger tank", FuelTank.FuelTankExtension ? 1 : 0),
            ("endless fuel", FuelTank.UnlimitedFuel ? 1 : 0),
            .. PlayerOffers.Calendars.Select((calendar, index) => ($"days taken from calendar {index + 1}", (long)(calendar.rewards?.Count ?? 0))),
            .. CarManager.Instance.GetPlayerCars().Select(car => ($"car {car.Data.id}", 1L)),
            .. (SaveManager.Instance.GetString("iaporders") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(order => ($"purchase {order}", 1L)),
        ];
    }

    private static IEnumerable<(string Name, long Count, DateTime Until)> FindPassing()
    {
        // In the first hour of a month, rewards are still those of the month before.
        var monthEnd = DailyRewardsManager.Instance.GetNextMonthlyResetDate();
        yield return ($"login rewards of {monthEnd.AddMonths(-1):yyyy-MM}", DailyRewardsManager.Instance.currentDay, monthEnd);
        foreach (var held in GameEventsManager.Instance.GetActiveEvents())
        {
            foreach (var score in held.scores.Where(score => score.main > 0))
            {
                var name = $"{held.eventId} {held.subId}, set {score.raceSetId}";
                yield return ($"races won in {name}", score.main, held.endDate);
                yield return ($"rewards taken in {name}", score.main - score.additionalData.Count, held.endDate);
            }
        }
    }
}
