/*
 * Sells products without payment and answers the other calls from one stored list of entries.
 * Purchase needs Initialize first, then asks the player and passes an accepted answer to Record,
 * which adds an entry or hands back the unconsumed one. An entry may start as pending, becomes
 * open through ConfirmPending and ends as consumed through Consume. The methods that change the
 * list save it before they return. Whether a subscription runs is worked out from the purchase
 * time at each query.
 */
namespace VortaRun.Services;

/// <summary>A store that takes no money and remembers every purchase.</summary>
public sealed class DistributionStoreStandIn : StandIn, IDistributionStore
{
    private const int NotInitialized = 1;
    private const int UnknownPurchase = 2;

    private readonly ServiceStore<Stored> store;
    /// <summary>
    /// Not part of the stored content, so a new instance needs Initialize again before it can sell,
    /// whatever purchases are on record.
    /// </summary>
    private bool isInitialized;

    public DistributionStoreStandIn(ServiceEnvironment environment)
        : base(environment) => store = new ServiceStore<Stored>(environment, "purchases");

    /// <summary>Leaves new purchases pending until they are confirmed.</summary>
    public bool PaysLater { get; set; }

    /// <summary>Names a product with its price, as its seller has entered them.</summary>
    public Func<string, string> Describe { get; set; } = static productId => productId;

    /// <summary>Names the plan that a subscription product is for, as its seller has entered it.</summary>
    public Func<string, string> GetPlan { get; set; } = static productId => productId;

    /// <summary>How long one payment of a subscription lasts, by plan.</summary>
    public Dictionary<string, TimeSpan> SubscriptionPeriods { get; } = new()
    {
        ["subscription1"] = TimeSpan.FromDays(7),
        ["subscription2"] = TimeSpan.FromDays(28),
        ["subscription3"] = TimeSpan.FromDays(84),
        ["subscription4"] = TimeSpan.FromDays(7),
        ["subscription5"] = TimeSpan.FromDays(28),
        ["subscription6"] = TimeSpan.FromDays(84),
    };

    private List<Entry> Purchases => store.Content.Purchases;

    public ServiceCall<string> Initialize() => Answer("initialize", () =>
    {
        isInitialized = true;
        return "player";
    });

    /// <summary>
    /// Both failures are thrown inside the delegates given to AskPlayer: NotInitialized while the
    /// screen is being built, Refused when the player declines. Neither leaves an entry behind.
    /// </summary>
    public ServiceCall<PurchaseResult> Purchase(string productId, string? developerPayload) => AskPlayer(
        $"purchase {productId}",
        () => isInitialized
            ? new ServiceScreen("service_store", "service_store_ask")
            {
                Lines = [new ServiceLine(Describe(productId))],
                Accept = "popup_buy",
                Close = "ui_cancel",
            }
            : throw new ServiceException(NotInitialized, "The store is not initialized"),
        answer => answer.Accepted ? Record(productId, developerPayload) : throw new ServiceException(ServiceError.Refused));

    public ServiceCall<PurchaseInfo> Consume(PurchaseInfo purchase) => Answer($"consume {purchase.ProductId}", () =>
    {
        // The order id decides, since one product can have several entries over time. A pending or
        // already consumed entry is not open, so consuming the same order twice fails the second
        // time.
        var entry = Purchases.Find(entry => entry.OrderId == purchase.OrderId && entry.IsOpen)
            ?? throw new ServiceException(UnknownPurchase, "No such purchase");
        entry.IsConsumed = true;
        store.Save();
        return purchase;
    });

    /// <summary>
    /// Pending purchases are left out even with withConsumed set. Record appends to the list and
    /// nothing reorders it, which gives the oldest first.
    /// </summary>
    public ServiceCall<IReadOnlyList<PurchaseInfo>> QueryInventory(bool withConsumed = false) => Answer<IReadOnlyList<PurchaseInfo>>(
        "query inventory",
        () => [.. Purchases.Where(entry => entry.IsOpen || (withConsumed && entry.IsConsumed)).Select(entry => entry.ToInfo())]);

    /// <summary>
    /// Distinct is needed because ToDictionary throws on a repeated key; an id asked for twice gets
    /// one result.
    /// </summary>
    public ServiceCall<IReadOnlyDictionary<string, bool>> QuerySubscriptions(IReadOnlyList<string> productIds) =>
        Answer<IReadOnlyDictionary<string, bool>>(
            "query subscriptions",
            () => productIds.Distinct().ToDictionary(id => id, IsSubscriptionRunning));

    /// <summary>Lets the payments still outstanding arrive.</summary>
    public void ConfirmPending()
    {
        // BoughtAt stays as it was, so a subscription's period counts from the purchase and not
        // from its confirmation.
        Purchases.ForEach(entry => entry.IsPending = false);
        store.Save();
    }

    /// <summary>
    /// One paid entry still within its period is enough, consumed or not. A product bought under
    /// "subscription1" on the 1st at noon runs until just before noon on the 8th. An entry without
    /// a plan is looked up by its product id, and a plan missing from SubscriptionPeriods counts as
    /// not running.
    /// </summary>
    private bool IsSubscriptionRunning(string productId) => Purchases.Exists(entry =>
        entry.ProductId == productId
        && !entry.IsPending
        && SubscriptionPeriods.TryGetValue(entry.Plan ?? productId, out var period)
        && Environment.Clock.UtcNow < entry.BoughtAt + period);

    private PurchaseResult Record(string productId, string? developerPayload)
    {
        // At most one unconsumed entry per product: until Consume closes it, another purchase adds
        // nothing. The caller gets the earlier order id and payload back, and the payload passed
        // this time is dropped.
        if (Purchases.Find(entry => entry.ProductId == productId && !entry.IsConsumed) is { } earlier)
        {
            return new PurchaseResult(earlier.IsPending ? PurchaseStatus.Pending : PurchaseStatus.Repeated, earlier.ToInfo());
        }
        // Plan and pending state are fixed here, so later changes to GetPlan or PaysLater do not
        // touch purchases already made.
        var entry = new Entry
        {
            ProductId = productId,
            Plan = GetPlan(productId),
            OrderId = $"order-{Guid.NewGuid():N}",
            DeveloperPayload = developerPayload,
            BoughtAt = Environment.Clock.UtcNow,
            IsPending = PaysLater,
        };
        Purchases.Add(entry);
        store.Save();
        return new PurchaseResult(PaysLater ? PurchaseStatus.Pending : PurchaseStatus.Succeeded, entry.ToInfo());
    }

    private sealed class Stored
    {
        public List<Entry> Purchases { get; set; } = [];
    }

    private sealed class Entry
    {
        public string ProductId { get; set; } = "";

        public string? Plan { get; set; }

        public string OrderId { get; set; } = "";

        public string? DeveloperPayload { get; set; }

        public DateTime BoughtAt { get; set; }

        public bool IsPending { get; set; }

        public bool IsConsumed { get; set; }

        /// <summary>
        /// Paid for but not yet handed over, the only state from which Consume accepts an entry.
        /// </summary>
        internal bool IsOpen => !IsPending && !IsConsumed;

        public PurchaseInfo ToInfo() => new(ProductId, OrderId, DeveloperPayload) { IsConsumed = IsConsumed };
    }
}
