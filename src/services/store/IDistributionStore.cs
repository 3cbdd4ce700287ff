namespace VortaRun.Services;

/// <summary>What became of a purchase that did not fail.</summary>
public enum PurchaseStatus
{
    Succeeded,

    /// <summary>Paid later; the goods will lie in the inventory.</summary>
    Pending,

    /// <summary>Bought before and not yet consumed.</summary>
    Repeated,
}

/// <summary>One purchase as the store has recorded it.</summary>
public sealed record PurchaseInfo(string ProductId, string OrderId, string? DeveloperPayload)
{
    /// <summary>Whether the store was told that the goods were handed over.</summary>
    public bool IsConsumed { get; init; }
}

/// <summary>The store's answer to a purchase.</summary>
public sealed record PurchaseResult(PurchaseStatus Status, PurchaseInfo Purchase);

/// <summary>Sells the game's products for real money.</summary>
public interface IDistributionStore
{
    /// <summary>Whether the store's own window is open.</summary>
    bool IsWaitingForPlayer { get; }

    /// <summary>Connects to the store; the result identifies the player there.</summary>
    ServiceCall<string> Initialize();

    /// <summary>Sells a product after the player has agreed.</summary>
    ServiceCall<PurchaseResult> Purchase(string productId, string? developerPayload);

    /// <summary>Tells the store that the goods were handed over, so that the product can be bought again.</summary>
    ServiceCall<PurchaseInfo> Consume(PurchaseInfo purchase);

    /// <summary>Gives the purchases whose goods have not been handed over, or all that were ever paid for; the oldest come first.</summary>
    ServiceCall<IReadOnlyList<PurchaseInfo>> QueryInventory(bool withConsumed = false);

    /// <summary>Tells for each subscription product whether it is running.</summary>
    ServiceCall<IReadOnlyDictionary<string, bool>> QuerySubscriptions(IReadOnlyList<string> productIds);
}
