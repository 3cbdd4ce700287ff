/*
 * Simulates an offerwall with a fixed set of offers and a stored balance. A placement has to be
 * requested before it can be shown: RequestContent marks it ready, ShowContent uses that mark up,
 * and a picked offer goes to Earn, which books it, saves and raises the event. Offers are told
 * apart by title, and the titles done count for one day only.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>An offerwall whose offers are done as soon as the player picks them, each once a day.</summary>
public sealed class OfferwallStandIn : StandIn, IOfferwall
{
    private const string Currency = "Gold";
    private const int NotConnected = 1;
    private const int NoContent = 2;

    private static readonly (string Title, int Amount)[] Offers =
    [
        ("Watch the trailer of Deep Harbour", 2),
        ("Register at Parcel Post", 5),
        ("Reach level 5 in Sky Farm", 15),
        ("Finish the first cup of Paper Golf", 25),
    ];

    private readonly ServiceStore<Stored> store;
    /// <summary>
    /// Placements with content waiting; not stored, so they have to be requested again after a
    /// restart.
    /// </summary>
    private readonly HashSet<string> ready = [];

    public OfferwallStandIn(ServiceEnvironment environment)
        : base(environment) => store = new ServiceStore<Stored>(environment, "offerwall");

    public GameEvent<OfferwallBalance> Earned { get; } = new();

    public bool IsConnected { get; private set; }

    public ServiceCall<bool> Connect() => Answer("connect", () => IsConnected = true);

    public ServiceCall<bool> RequestContent(string placement) => Answer($"request {placement}", () =>
    {
        RequireConnection();
        if (OpenOffers().Count > 0)
        {
            ready.Add(placement);
        }
        return ready.Contains(placement);
    });

    public ServiceCall<bool> ShowContent(string placement)
    {
        // Keeps the offers as shown, so that the picked index still fits when the answer comes.
        List<(string Title, int Amount)> offers = [];
        return AskPlayer(
            $"show {placement}",
            () =>
            {
                // Remove both checks and clears the mark, so one request allows one showing and a
                // second without a new request fails.
                offers = ready.Remove(placement) ? OpenOffers() : throw new ServiceException(NoContent, "No content");
                return new ServiceScreen("service_offers", "service_offers_ask")
                {
                    Lines = [.. offers.Select(offer => new ServiceLine(offer.Title, $"+{offer.Amount}"))],
                    Choice = ServiceChoice.One,
                    Accept = "service_complete",
                };
            },
            answer =>
            {
                if (answer is { Accepted: true, Picked: [var picked, ..] })
                {
                    Earn(offers[picked]);
                }
                // Also true when the player took nothing; only Earned tells of a gain.
                return true;
            });
    }

    public ServiceCall<OfferwallBalance> GetCurrencyBalance() => Answer("get balance", () =>
    {
        RequireConnection();
        return new OfferwallBalance(Currency, store.Content.Balance);
    });

    /// <summary>
    /// Titles in Done count only if they were stored today. On another day the full set is open,
    /// though the old titles stay in the store until Earn clears them.
    /// </summary>
    private List<(string Title, int Amount)> OpenOffers() =>
        store.Content.Day == Today ? [.. Offers.Where(offer => !store.Content.Done.Contains(offer.Title))] : [.. Offers];

    private void Earn((string Title, int Amount) offer)
    {
        // Has to come before the title is added, or the clearing would remove it as well. With two
        // titles left from yesterday, the first offer today leaves just its own.
        if (store.Content.Day != Today)
        {
            store.Content.Day = Today;
            store.Content.Done.Clear();
        }
        store.Content.Done.Add(offer.Title);
        store.Content.Balance += offer.Amount;
        store.Save();
        // Carries the gain and not the total: an offer of 5 on a balance of 20 stores 25 and fires
        // 5.
        Earned.Fire(new OfferwallBalance(Currency, offer.Amount));
    }

    private void RequireConnection()
    {
        if (!IsConnected)
        {
            throw new ServiceException(NotConnected, "Not connected");
        }
    }

    private sealed class Stored
    {
        public int Balance { get; set; }

        public int Day { get; set; }

        public List<string> Done { get; set; } = [];
    }
}
