using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public class NotificationsTests : GameFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    private static IReadOnlyList<Notification> Planned => Hosted.StandIns.Notifications.Scheduled;

    [Fact]
    public void A_player_who_leaves_is_invited_back_in_a_week()
    {
        Clock.ZoneOffset = TimeSpan.FromHours(2);
        // With the zone at +2 this is 23:30 on 6 May for the player. The notice falls seven dates
        // later at 17:00 local time, which is 15:00 UTC on 13 May.
        Clock.SetUtc(new DateTime(2026, 5, 6, 21, 30, 0));
        AppStateEventDispatcher.Create();
        Notifications.Create();
        GameEngine.Pause();
        Notification notice = Assert.Single(Planned);
        Assert.Equal((7, "not_7days", "Vorta Run"), (notice.Id, notice.Icon, notice.Status));
        Assert.Equal(new DateTime(2026, 5, 13, 15, 0, 0), notice.FiresAtUtc);
        Assert.Equal("We miss you!", notice.Title);

        GameEngine.Resume();
        Assert.Empty(Planned);

        Options.NotificationsEnabled = false;
        GameEngine.Pause();
        Assert.Empty(Planned);
    }

    [Fact]
    public void Switching_notices_off_takes_back_the_planned_ones()
    {
        Plan("fuelrefill");
        Options.NotificationsEnabled = false;
        Assert.Empty(Planned);
    }

    [Theory]
    [InlineData("upgnotif_7", 5, "not_upgrades")]
    [InlineData("upgrade", 5, "not_upgrades")]
    [InlineData("carnotif7", 6, "not_car")]
    [InlineData("fuelrefill", 3, "not_fuel")]
    [InlineData("liveops_end", 10, "not_7days")]
    [InlineData("else", 0, "ic_notif")]
    public void A_kind_has_its_number_and_picture(string gameId, int id, string icon)
    {
        // An unknown id gets number 0 and the plain icon. The end of a live event shares its
        // picture with the weekly invitation but has number 10, not 7, so the two stay apart.
        Plan(gameId);
        Assert.Equal((id, icon), (Planned[0].Id, Planned[0].Icon));
    }

    [Fact]
    public void The_player_is_asked_once_in_a_run_and_once_at_a_place()
    {
        GameEngine.Preferences.SetText("Notifs", "0.1");
        Notifications notifications = Notifications.Instance;
        Assert.True(notifications.Allowed);
        Assert.False(notifications.CanAskForNotifs(Notifications.Place.Daily));

        // Loading takes in "0.1", where the fuel place is already marked as asked. The yes for
        // Daily uses up the one question of this run, so Car is refused after it; the order of
        // these calls matters. Marking Daily as allowed sets the first and third values, and the
        // missing ones are written as 0.
        notifications.Load();
        Assert.False(notifications.CanAskForNotifs(Notifications.Place.Fuel));
        Assert.True(notifications.CanAskForNotifs(Notifications.Place.Daily));
        Assert.False(notifications.CanAskForNotifs(Notifications.Place.Car));
        notifications.MarkAskedForNotifs(Notifications.Place.Daily, allowed: true);
        Assert.Equal("1.1.1.0.0", GameEngine.Preferences.GetText("Notifs"));
    }

    protected override void RegisterResources() => UiResources.Register(Assets);

    private static void Plan(string gameId) =>
        Notifications.Instance.CreateNotification(gameId, GameEngine.Clock.LocalNow.AddHours(1), "title", "text");
}
