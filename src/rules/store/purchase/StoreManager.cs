using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Sells the products of the catalogue for real money and hands over what was bought.</summary>
public sealed class StoreManager : MonoSingleton<StoreManager>
{
    /// <summary>How many seconds the store may take for an answer, besides those in which it waits for the player.</summary>
    private const float LongestWait = 300;

    private const decimal FallbackRefPrice = 3.5m;
    private const string RefCurrencyCode = "USD";

    private readonly UDPManager distribution;

    /// <summary>What was ordered and may still come, though nobody waits for it any more.</summary>
    private readonly Dictionary<PurchaseRequest, IAPData> overdue = [];

    private bool failedInitialization;
    /// <summary>The purchase under way.</summary>
    private PurchaseRequest? current;

    public StoreManager() => distribution = new UDPManager(purchase => HandOver(purchase, request: null));

    /// <summary>Raised with each granted product, for those who did not ask for it themselves.</summary>
    public static GameEvent<string> ItemGrantedEvent { get; } = new();

    /// <summary>Raised when nothing came of a purchase.</summary>
    public static GameEvent ItemPurchaseFailed { get; } = new();

    /// <summary>Raised with the money of the game that a product has brought, where the player is to be thanked.</summary>
    public static GameEvent<Reward> RewardBoughtEvent { get; } = new();

    /// <summary>Raised when the larger tank was bought, where the player is to be thanked.</summary>
    public static GameEvent TankExtendedEvent { get; } = new();

    /// <summary>Raised when the player wants to buy something and there is no network.</summary>
    public static GameEvent NoNetworkEvent { get; } = new();

    /// <summary>Raised when the distribution store is ready.</summary>
    public static GameEvent Initd { get; } = new();

    /// <summary>The reference prices of all purchases together, in dollars.</summary>
    public static float totalPurchasedCost => OrderLedger.Spent.Total;

    /// <summary>The highest reference price that was ever paid, in dollars.</summary>
    public static float mostExpensivePurchase => OrderLedger.Spent.Highest;

    /// <summary>Asks the player to pay for a product; the goods or <see cref="ItemPurchaseFailed"/> follow.</summary>
    public static void PurchaseItem(string itemId) => Instance.StartPurchase(new PurchaseRequest(itemId));

    /// <summary>Hands over whatever the player has paid for and this saved game doesn't know of, and tells what came of it.</summary>
    public static void RestorePurchases()
    {
        if (!TutorialManager.Instance.IsDone)
        {
            // The lessons count on a garage without bought cars.
            Tell("ui_lessons_first");
            return;
        }

        var known = OrderLedger.GrantedOrders.Length;
        Instance.ReinitIfFailed();
        Instance.distribution.QueryInventory(withConsumed: true, isComplete =>
        {
            VipPlans.Check(isWanted: true);
            Tell(!isComplete ? "restore_failed"
                : OrderLedger.GrantedOrders.Length > known ? "restore_done"
                : "restore_nothing");
        });
    }

    /// <summary>Connects to the distribution store; what it still holds for the player follows.</summary>
    public void InitPurchases()
    {
        failedInitialization = false;
        distribution.Init(OnInitialized, OnInitializeFailed);
    }

    /// <summary>Connects to the distribution store again after that has failed.</summary>
    public void ReinitIfFailed()
    {
        if (failedInitialization)
        {
            Log.Info("Connecting to the store again");
            InitPurchases();
        }
    }

    public static decimal GetPriceFor(string itemId)
    {
        if (GameData.instance.shopData.GetIAPData(itemId) is { } product)
        {
            return (decimal)product.GetCurrentVariant().referencePrice;
        }
        Log.Error($"IAP data by id: {itemId} doesnt exist");
        return FallbackRefPrice;
    }

    public static string GetCurrencyCodeFor(string itemId) => RefCurrencyCode;

    /// <summary>The price as players read it.</summary>
    public static string GetPriceStringFor(string itemId) =>
        $"{GetPriceFor(itemId).ToString(CultureInfo.InvariantCulture)} {GetCurrencyCodeFor(itemId)}";

    /// <summary>Goes on with a saved game that has replaced the one before.</summary>
    public void Reload() => StartCoroutine(CollectOwed());

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Connectivity.WillAskAgain.Add(AskAgain);
    }

    protected override void OnDestroyInternal()
    {
        Connectivity.WillAskAgain.Remove(AskAgain);
        base.OnDestroyInternal();
    }

    /// <summary>Since the last answer a payment may have arrived, or a plan ended.</summary>
    private void AskAgain()
    {
        if (failedInitialization)
        {
            ReinitIfFailed();
        }
        else
        {
            StartCoroutine(CollectOwed());
        }
    }

    private void OnInitialized()
    {
        Initd.Fire();
        StartCoroutine(CollectOwed());
    }

    private void OnInitializeFailed(string message)
    {
        Log.Info($"Initialization failed: {message}");
        failedInitialization = true;
    }

    /// <summary>While the game starts, its saved game may still be replaced, and goods in it would be lost.</summary>
    private IEnumerator CollectOwed()
    {
        // Whoever has replaced the saved game starts the game anew in this frame.
        yield return null;
        yield return Wait.Until(() => !SaveManager.SuppressSaves && !GameServices.IsInLoader);
        var withConsumed = OrderLedger.MayLackGoods && OrderLedger.IsBuyersGame;
        distribution.QueryInventory(withConsumed, isComplete =>
        {
            // The orders may name plans that the catalogue doesn't know.
            VipPlans.Check();
            if (isComplete && withConsumed)
            {
                OrderLedger.NoteComplete();
            }
        });
    }

    internal void StartPurchase(PurchaseRequest request)
    {
        var itemId = request.ProductId;
        if (current != null)
        {
            Log.Warning($"Trying to buy item: {itemId} but an item is already being purchased");
            return;
        }
        ReinitIfFailed();
        Log.Info($"Trying to buy item: {itemId}");
        if (GameData.instance.shopData.GetIAPData(itemId) is not { } product)
        {
            OnPurchaseFailed(request, "No such product");
            return;
        }
        if (OwnedGoods.Contain(product))
        {
            Tell("purchase_owned");
            OnPurchaseFailed(request, "The player has it");
            return;
        }
        if (overdue.Values.Any(ordered => OwnedGoods.MayOverlap(product, ordered)))
        {
            Tell("purchase_unanswered");
            OnPurchaseFailed(request, "It may be on its way");
            return;
        }
        current = request;
        StartCoroutine(LimitWait(request, product));
        AskStore(request, product);
    }

    private void AskStore(PurchaseRequest request, IAPData product)
    {
        if (current != request)
        {
            OnPurchaseFailed(request, "Nobody waits for it any more");
            return;
        }
        distribution.Purchase(
            product.GetCurrentVariant().StoreId,
            new OrderNote(product.id, PromotionManager.Instance.StarterPacks.IsPackBetterOfferActive).ToString(),
            purchase => HandOver(purchase, request),
            () => OnPurchaseSucceeded(request),
            error => OnPurchaseFailed(request, error),
            askAgain: () => AskStore(request, product));
    }

    /// <summary>A store that never answers must not keep the player from buying; should it answer after all, the goods still come.</summary>
    private IEnumerator LimitWait(PurchaseRequest request, IAPData product)
    {
        var clock = GameEngine.Clock;
        for (var silentSince = clock.RealTime; clock.RealTime - silentSince < LongestWait;)
        {
            yield return null;
            if (current != request)
            {
                yield break;
            }
            if (Hosted.Store.IsWaitingForPlayer)
            {
                silentSince = clock.RealTime;
            }
        }
        OnPurchaseFailed(request, "The store doesn't answer");
        overdue.Add(request, product);
        yield return Wait.Until(() => IMenu.Current.IsOpen);
        if (overdue.ContainsKey(request))
        {
            Tell("purchase_unanswered");
        }
    }

    private static void Tell(string textId) => IMenu.Current.Ask(new Question("", textId, PopupButtonParams.Green("popup_ok")));

    private void OnPurchaseSucceeded(PurchaseRequest request)
    {
        PlayerOffers.AddPointsToVip(-1);
        End(request);
        request.Answer();
    }

    private void OnPurchaseFailed(PurchaseRequest request, string error)
    {
        Log.Info($"Purchase failed: {request.ProductId} => {error}");
        End(request);
        ItemPurchaseFailed.Fire();
    }

    private void End(PurchaseRequest request)
    {
        overdue.Remove(request);
        if (current == request)
        {
            current = null;
        }
    }

    /// <summary>Gives the player the goods of a purchase; false leaves it with the distribution store for another try.</summary>
    /// <param name="request">What the purchase answers; none for one that the store still held.</param>
    private bool HandOver(PurchaseInfo purchase, PurchaseRequest? request)
    {
        if (OrderLedger.GrantedOrders.Contains(purchase.OrderId))
        {
            return true;
        }
        if (FindProduct(purchase, request) is not { } product)
        {
            Log.Error($"No iap defined by varId: {purchase.ProductId}, cant award");
            return false;
        }
        if (product.type == ShopItemType.Subscription)
        {
            VipPlans.NoteBought(purchase.ProductId, product.id);
        }
        try
        {
            return AwardItem(product, purchase);
        }
        catch (Exception fault)
        {
            Log.Exception(fault, GetTag() + product.id);
            return false;
        }
    }

    /// <summary>
    /// The product that the store has named, or the one that was noted with the order: the line of a sale may be gone. An answer
    /// that names it in another way means what was asked for.
    /// </summary>
    private static IAPData? FindProduct(PurchaseInfo purchase, PurchaseRequest? request) =>
        GameData.FindSold(data => data.shopData.GetIAPDataByStoreId(purchase.ProductId))
        ?? GameData.FindSold(data => data.shopData.GetIAPData(OrderNote.Read(purchase.DeveloperPayload).ProductId))
        ?? (request == null ? null : GameData.instance.shopData.GetIAPData(request.ProductId));

    private static bool AwardItem(IAPData product, PurchaseInfo purchase)
    {
        var variant = Array.Find(product.skuVariants, variant => variant.StoreId == purchase.ProductId);
        if (variant.sku == null)
        {
            variant = product.GetCurrentVariant();
        }
        Log.Info($"Awarding item: {variant.varId}");
        var isNew = !purchase.IsConsumed;
        if (isNew)
        {
            PurchaseReports.ReportImminentIAPToAnalytics();
        }
        if (!Goods.Award(product, isNew, OrderNote.Read(purchase.DeveloperPayload).HasBetterOffer))
        {
            return false;
        }
        Subscription.SetPremium();
        if (isNew)
        {
            PurchaseReports.ReportGoodsToAnalytics(product, variant.varId);
            GameSessionInfo.iapsBought++;
            PurchaseReports.ReportIAPToAnalytics(variant.varId, variant.referencePrice, purchase.OrderId);
        }
        var isHighest = variant.referencePrice > mostExpensivePurchase;
        OrderLedger.Add(purchase.OrderId, variant.referencePrice);
        if (isNew)
        {
            PurchaseReports.ReportSumsToAnalytics(isHighest);
        }
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Announce(product);
        return true;
    }

    private static void Announce(IAPData product)
    {
        if (PromotionManager.Instance.StarterPacks.currentStarterPackId == product.id)
        {
            PromotionManager.Instance.StarterPacks.ClearStarterPack();
        }
        ItemGrantedEvent.Fire(product.id);
    }
}
