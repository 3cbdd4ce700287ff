using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Store;

/// <summary>Sells the products of the catalogue for real money and hands over what was bought.</summary>
public sealed partial class StoreManager : MonoSingleton<StoreManager>
{
    private const string SkuPrefix = "com.morvenco.and.vorta_run_racing.";
    private const string BetterOfferPayload = "better_offer";

    private readonly UDPManager distribution;

    private bool failedInitialization;
    private bool isPurchasingItem;

    /// <summary>The product that the player asked for last.</summary>
    private string currentPurchaseId = "";

    public StoreManager() => distribution = new UDPManager(HandOver);

    /// <summary>Raised for managers with each granted product, before the screens hear of it; nobody clears it.</summary>
    public static GameEvent<string, int> ItemGrantedEvent { get; } = new();

    /// <summary>Raised for screens with each granted product and 0.</summary>
    public static GameEvent<string, int> ItemPurchasedEvent { get; } = new();

    /// <summary>Raised before the saved game goes to the player's account, for what must be in it.</summary>
    public static GameEvent<string, int> ItemPurchasedEventNoRestore { get; } = new();

    /// <summary>Raised when a purchase is granted that began at the popup for missing money.</summary>
    public static GameEvent ItemPurchasedEventFromNoFunds { get; } = new();

    /// <summary>Raised with the product and 0, for the window that waits for gold to pay for all upgrades.</summary>
    public static GameEvent<string, int> ItemPurchasedEventFromNoFundsUpgradeIap { get; } = new();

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

    /// <summary>Asks the player to pay for a product; the goods or <see cref="ItemPurchaseFailed"/> follow.</summary>
    public static void PurchaseItem(string itemId) => Instance.StartPurchase(itemId);

    /// <summary>Asks the player to pay, or tells that there is no network; true when the purchase has begun.</summary>
    public static bool TryPurchaseItem(string itemId)
    {
        if (!Device.IsConnected())
        {
            NoNetworkEvent.Fire();
            return false;
        }
        PurchaseItem(itemId);
        return true;
    }

    /// <summary>Keeps the screens that wait for other purchases from taking the next one for theirs.</summary>
    public static void ReservePurchaseAction()
    {
        ItemPurchasedEvent.Clear();
        ItemPurchasedEventFromNoFunds.Clear();
    }

    /// <summary>Only some stores forget what the player has bought.</summary>
    public static void RestorePurchases() => Log.Info("RestorePurchases FAIL. Not supported on this platform. Current = Android");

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

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        Connectivity.networkStateChange.Add(NetworkStateChanged);
    }

    protected override void OnDestroyInternal()
    {
        Connectivity.networkStateChange.Remove(NetworkStateChanged);
        base.OnDestroyInternal();
    }

    private void NetworkStateChanged(bool isConnected)
    {
        if (isConnected)
        {
            ReinitIfFailed();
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
    private System.Collections.IEnumerator CollectOwed()
    {
        yield return Wait.Until(() => !SaveManager.SuppressSaves);
        distribution.QueryInventory();
        CheckSubscriptions();
    }

    private void StartPurchase(string itemId)
    {
        if (isPurchasingItem)
        {
            Log.Warning($"Trying to buy item: {itemId} but an item is already being purchased");
            return;
        }
        ReinitIfFailed();
        Log.Info($"Trying to buy item: {itemId}");
        currentPurchaseId = itemId;
        if (GetVariantProductStr(itemId) is not { } product)
        {
            EndPurchase("No such product");
            return;
        }
        isPurchasingItem = true;
        distribution.Purchase(product, PromotionManager.Instance.StarterPacks.IsPackBetterOfferActive ? BetterOfferPayload : null, EndPurchase);
    }

    private void EndPurchase(string? error)
    {
        isPurchasingItem = false;
        if (error == null)
        {
            PlayerData.AddPointsToVip(-1);
            return;
        }
        Log.Info($"Purchase failed: {currentPurchaseId} => {error}");
        ItemPurchaseFailed.Fire();
    }
}
