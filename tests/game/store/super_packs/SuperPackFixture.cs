using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>A shop whose weekends are told by a server on the test's clock; week by week it sells the sets 1, 2, 3, 4 and 1.</summary>
public abstract class SuperPackFixture : OfferScreensFixture
{
    /// <summary>Fridays of the first and the second week of a month, at the opening.</summary>
    protected static readonly DateTime FirstFriday = new(2026, 6, 5, 10, 0, 0);
    protected static readonly DateTime SecondFriday = new(2026, 5, 8, 10, 0, 0);

    private const string Page = "/game_config.json";

    protected static SpecialOfferPrefs Weekend => SpecialOfferController.offerPrefs;

    protected static ShopPane Store => Menu.shopPane!;

    protected static SpecialOffersPane Sale => Store.specialOffersPage;

    protected static int Reports(string name) =>
        Hosted.StandIns.PlatformAnalytics.Journal.Count(line => line.Contains(name, StringComparison.Ordinal));

    protected override void RegisterResources()
    {
        base.RegisterResources();
        var services = Hosted.StandIns;
        services.RemoteConfiguration.Published["super_offers_controller"] = "1;2;3;4;1";
        services.RemoteConfiguration.FetchAndActivate();
        services.StaticFiles.Serve(Page, _ => WebReply.Ok([]) with
        {
            Headers = new Dictionary<string, string> { ["Date"] = Clock.UtcNow.ToString("R", CultureInfo.InvariantCulture) },
        });
    }

    protected void StartAt(DateTime utc, bool isKilled = false)
    {
        Clock.SetUtc(utc);
        StartAgain(isKilled);
    }

    protected static void OpenPacks()
    {
        Open(PaneType.Shop);
        Seconds(0.5f);
        Hand.Press(Store.ShowSpecialOffersAction);
        Frames(2);
    }

    protected static void Buy(SpecialOfferItem card)
    {
        Tap(card.GetComponent<ShopCard>()!);
        Frames(10);
    }
}
