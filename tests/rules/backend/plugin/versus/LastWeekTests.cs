/*
 * Checks how the board of the finished week is fetched, kept and refused when the archive
 * misbehaves. The tests log in, move the clock on by whole weeks and read through Read, which
 * throws without a board, or ReadOrFail, which gives null. Both run frames so that the answer can
 * arrive. The service's journal counts script runs, so a board taken from the kept copy shows as
 * an unchanged count. Form takes the place of the archive host.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>The boards of the week that is over.</summary>
public sealed class LastWeekTests : BackendFixture
{
    protected override string? PublishedFolder => AppContext.BaseDirectory;

    [Fact]
    public void Last_weeks_board_shows_the_best_and_the_players_neighbours_and_is_kept()
    {
        LogIn();
        Manager.UpdateLeaderboardScore(1, 900);
        Frames(3);
        Clock.Advance(TimeSpan.FromDays(7));
        var rows = Read();
        Assert.Equal(10, rows.Count);
        Assert.Equal([0, 1, 2], rows.Take(3).Select(row => row.pos));
        var own = rows.FindIndex(row => row.isLocal);
        // Index 6 in ten rows leaves three places for the leaders, three for rivals just above the
        // player and three for those below.
        Assert.Equal((900, 6), (rows[own].points, own));
        Assert.Equal(rows.OrderBy(row => row.pos), rows);
        Assert.All(rows.Where(row => !row.isLocal), row => Assert.NotEmpty(row.facebookId));

        var scripts = Archived();
        // The second read must give the same rows without another script run. A week later the
        // kept board is out of date: one more run follows, and the player, who scored nothing
        // meanwhile, is missing from it.
        Assert.Equal(rows.Select(row => (row.id, row.points)), Read().Select(row => (row.id, row.points)));
        Assert.Equal(scripts, Archived());
        Clock.Advance(TimeSpan.FromDays(7));
        Assert.DoesNotContain(Read(), row => row.isLocal);
        Assert.Equal(scripts + 1, Archived());

        static int Archived() => Service.Journal.Count(call => call == "run GetPlayersLeaderboardData");
    }

    [Fact]
    public void Each_tier_has_its_own_board()
    {
        LogIn();
        Assert.NotEqual(Read(tier: 1).Select(row => row.id), Read(tier: 2).Select(row => row.id));
    }

    [Theory]
    [InlineData("http://example.org/archive")]
    [InlineData("file:///etc/passwd")]
    [InlineData("/etc/passwd")]
    public void An_archive_is_read_from_no_other_place(string address)
    {
        LogIn();
        GameEngine.Web.Serve(WebAddress.StandInHost, new Form(address));
        Assert.Null(ReadOrFail());
        Assert.True(HasLogged(LogLevel.Information, "Other => www fail"));
    }

    [Fact]
    public void An_empty_row_of_the_archive_is_passed_over()
    {
        LogIn();
        // Two requests are needed: the first reply names WithEmptyRow as the archive's address,
        // the second, for that address, is the list with the null row.
        GameEngine.Web.Serve(WebAddress.StandInHost, new Form(Form.WithEmptyRow));
        Assert.Single(Read());
    }

    private static List<VersusLeaderboardPlayer> Read(int tier = 1) => ReadOrFail(tier) ?? throw new InvalidOperationException("No board");

    private static List<VersusLeaderboardPlayer>? ReadOrFail(int tier = 1)
    {
        // Stays null after a failure and also when no answer comes within the 20 frames.
        List<VersusLeaderboardPlayer>? rows = null;
        Manager.GetPreviousLeaderboard(tier, (success, found) => rows = success ? found : null);
        Frames(20);
        return rows;
    }

    private sealed class Form(string address) : IWebSite
    {
        public const string WithEmptyRow = $"https://{WebAddress.StandInHost}/archive";

        /// <summary>
        /// The data field is JSON written as a string inside the outer JSON, so the reader has to
        /// parse twice to reach the address.
        /// </summary>
        public WebReply Answer(WebCall call) => WebReply.Ok(call.Address.AbsoluteUri == WithEmptyRow
            ? """[null,{"PlayerId":"B1","Value":7}]"""u8.ToArray()
            : System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(
                new { resultType = 0, data = $$"""{"urls":[{"iteration":1,"url":"{{address}}"}]}""" }));
    }
}
