/*
 * Buys one product of each type, moves to a computer without preferences and checks that a restore
 * leaves the player exactly as the purchase did. Publish sets the catalogue for the sale and again
 * for the restore, so the two can differ. GetAfter acts with a fixed random seed and returns the
 * player's state as one string from Describe, and these strings are compared.
 */
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

/// <summary>What was bought comes back on another computer, whatever the operators have done with the product since.</summary>
public sealed class RestoreTests : OffersFixture
{
    private const string SaleId = "sold_in_a_sale";

    public enum Sheet
    {
        AsUsual,
        InSale,
        Withdrawn,
    }

    [Theory]
    [InlineData(Sheet.AsUsual, Sheet.AsUsual)]
    [InlineData(Sheet.AsUsual, Sheet.InSale)]
    [InlineData(Sheet.InSale, Sheet.InSale)]
    [InlineData(Sheet.InSale, Sheet.AsUsual)]
    [InlineData(Sheet.AsUsual, Sheet.Withdrawn)]
    public void Every_kind_of_product_comes_back_as_it_was_sold(Sheet whenSold, Sheet whenRestored)
    {
        // The ids are copied into an array first, because the loop's restarts and Publish change
        // the catalogue they come from.
        foreach (var product in Shop.iaps.DistinctBy(product => product.type).Select(product => product.id).ToArray())
        {
            // Removes the purchases of the round before, which the restore would otherwise bring
            // back too.
            Array.ForEach(Directory.GetFiles(Hosted.StandIns.Environment.DataFolder, "purchases*"), File.Delete);
            GoToNewComputer();
            var nothing = Describe();
            Publish(whenSold, product);
            var bought = GetAfter(() => StoreManager.PurchaseItem(product));
            // If the purchase left no trace in Describe, the comparison below would pass without
            // proving anything.
            Assert.NotEqual(nothing, bought);

            GoToNewComputer();
            Publish(whenRestored, product);
            Assert.Equal((product, bought), (product, GetAfter(StoreManager.RestorePurchases)));
        }
    }

    /// <summary>What the player has after something that also opens boxes, with the same luck each time.</summary>
    private static string GetAfter(Action act)
    {
        GameEngine.Random.Seed(5);
        act();
        Frames(10);
        return Describe();
    }

    private static string Describe() => string.Join(
        ' ',
        PlayerData.Cash,
        PlayerData.PremiumCurrency,
        PlayerData.VersusCurrency,
        PlayerData.MaxFuel,
        PlayerData.UnlimitedFuel,
        AdRewards.MechanicRaces,
        Subscription.SubscritpionType,
        PlayerOffers.IsIapRetRunning,
        PlayerOffers.IsStarterIapBought,
        StoreManager.totalPurchasedCost,
        string.Join(',', Garage.GetPlayerCars().Select(car => car.carId)),
        string.Join(',', PlayerData.GetAllItems().Select(item => item.ToString())));

    private static void Publish(Sheet sheet, string id)
    {
        var product = Shop.GetIAPData(id)!;
        if (sheet == Sheet.InSale)
        {
            var price = product.GetCurrentVariant().referencePrice;
            product.skuVariants = [.. product.skuVariants, new IAPData.SKUVariant { varId = id, sku = SaleId }];
            // Keeps the usual price, since the sum spent is part of Describe.
            product.SetVariant(SaleId, price);
        }
        else if (sheet == Sheet.Withdrawn)
        {
            // An empty shop without special offers, so the restore can't look the product up in
            // the current catalogue.
            var content = BuiltInContent.Load();
            content.Setup();
            (content.shopData, content.specialOfferDataSets) = (new ShopData(), []);
            GameData.instance = content;
        }
    }

    private void GoToNewComputer()
    {
        RestartAfterKill();
        GameEngine.Preferences.DeleteAll();
        // Set before the managers start, so that a plan sold as SaleId is recognised from the
        // first query on.
        Hosted.StandIns.Store.GetPlan = ProductNames.GetId;
        StartManagers();
    }
}
