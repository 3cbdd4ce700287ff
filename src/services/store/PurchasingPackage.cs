namespace VortaRun.Services;

/// <summary>How often a product can be bought.</summary>
public enum ProductKind
{
    Consumable,
    NonConsumable,
    Subscription,
}

/// <summary>One product as the purchasing package is told of it.</summary>
public sealed record ProductDefinition(string Id, string StoreId, ProductKind Kind);

/// <summary>A second way to buy, which takes the catalogue and never starts.</summary>
public interface IPurchasingPackage
{
    void Register(IReadOnlyList<ProductDefinition> products);
}

/// <summary>Notes the catalogue and calls nobody back.</summary>
public sealed class PurchasingPackageStandIn(ServiceEnvironment environment) : StandIn(environment), IPurchasingPackage
{
    public IReadOnlyList<ProductDefinition> Products { get; private set; } = [];

    public void Register(IReadOnlyList<ProductDefinition> products)
    {
        Note($"register {products.Count} products");
        Products = products;
    }
}
