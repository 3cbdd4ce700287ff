using System.Text.Json;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>A player before the versus screen of the first tier, with people at the backend to race against.</summary>
public abstract class VersusFixture : CareerScreensFixture
{
    /// <summary>The folder of people to race against.</summary>
    internal static readonly string Published = Publish();

    protected static VersusManager Versus => VersusManager.Instance;

    protected static VersusPane Pane => Menu.versusPane!;

    protected static VersusBetWindow Betting => Pane.betChooseGroup;

    protected override string? PublishedFolder => Published;

    protected static void OpenVersus()
    {
        foreach (var tier in new[] { 0, 1 })
        {
            Races.GetBossGroup(tier).CurrentTotalStep = 9;
        }
        Open(PaneType.Versus);
        Seconds(0.5f);
    }

    /// <summary>Opens the screen and logs in everywhere.</summary>
    internal static void EnterVersus()
    {
        PlayerData.SetCurrencyAmount(CurrencyType.Versus, 10_000);
        OpenVersus();
        if (Pane.fbWindow.IsActive())
        {
            Hand.Press(Pane.LoginFBAction);
        }
        Seconds(1);
    }

    /// <summary>Starts a race against somebody at the stake that is proposed first.</summary>
    internal static void GoVersus()
    {
        EnterVersus();
        Challenge();
        Hand.Press(Betting.AcceptBetAction);
    }

    /// <summary>Picks an opponent and waits for the first proposal.</summary>
    protected static VersusReplay Challenge()
    {
        var opponent = Versus.foundReplays[0];
        Choose(opponent);
        Seconds(7.5f);
        Assert.True(Betting.isPlayerBetting);
        return opponent;
    }

    protected static void Choose(VersusReplay opponent) =>
        Tap(Pane.Object.GetComponentsInChildren<VersusReplayItem>().First(item => item.nameDisplay.Text == opponent.replay.playerName));

    // The drives that come with the game serve as those of other people.
    private static string Publish()
    {
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "versus-people")).FullName;
        var people = BuiltInContent.Load().versusReplayGroups
            .SelectMany(group => group.replays)
            .Select(item => new { power = item.replay.rating, game = item.replay.ToJson() });
        File.WriteAllText(Path.Combine(folder, "versus_players.json"), JsonSerializer.Serialize(people));
        return folder;
    }
}
