/*
 * Builds the screens for leaderboards and achievements from registered definitions and stored
 * progress. Both go through ShowList, which adds a line for signing out and turns the picked index
 * into an action; for a leaderboard that action opens a second screen with the scores around the
 * player.
 */
using System.Globalization;

namespace VortaRun.Services;

public sealed partial class GamesServiceStandIn
{
    public void ShowLeaderboards()
    {
        Note("show leaderboards");
        var all = GamesRegistration.Boards.Values.ToList();
        ShowList("Leaderboards", [.. all.Select(board => new ServiceLine(board.Title))], picked => ShowBoard(all[picked]));
    }

    public void ShowAchievements()
    {
        Note("show achievements");
        var lines = GamesRegistration.Achievements
            .Select(id => new ServiceLine(GamesRegistration.Title(id), store.Content.Achievements.Contains(id) ? "Unlocked" : ""));
        ShowList("Achievements", [.. lines], static _ => { });
    }

    private void ShowList(string title, List<ServiceLine> lines, Action<int> open)
    {
        // Added last so that the caller's indices stay valid: with three boards, 0 to 2 open one
        // and 3 signs out. The caller's own list is changed.
        lines.Add(new ServiceLine("Sign out"));
        var screen = new ServiceScreen(title, "") { Lines = lines, Choice = ServiceChoice.One, Accept = "Open" };
        Report(() => Show(screen, answer =>
        {
            if (answer is not { Accepted: true, Picked: [var picked, ..] })
            {
                return;
            }
            if (picked == lines.Count - 1)
            {
                SignOut();
            }
            else
            {
                open(picked);
            }
        }));
    }

    private void ShowBoard(BoardDefinition board)
    {
        var page = boards.FirstPage(new BoardQuery(board.Id, BoardStart.CenteredOnPlayer), Environment.Clock.UtcNow);
        // Values of a lower-is-better board are divided by 1000 and shown as seconds: 83456
        // becomes "83.456 s".
        var lines = page.Scores.Select(score => new ServiceLine(
            $"{score.Rank}. {Profile(score.UserId)?.UserName}",
            board.IsLowerBetter
                ? string.Create(CultureInfo.InvariantCulture, $"{score.Value / 1000.0:0.000} s")
                : score.Value.ToString("N0", CultureInfo.InvariantCulture),
            Profile(score.UserId)?.AvatarUrl));
        Show(new ServiceScreen(board.Title, "") { Lines = [.. lines] }, static _ => { });
    }
}
