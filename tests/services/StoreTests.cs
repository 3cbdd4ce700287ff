/*
 * Follows purchases from the order to the inventory and out of it again: bought, refused, paid
 * later or running as a subscription. Initialize comes first in each run, also after a restart.
 * Result runs the frames a call needs before its outcome is read, so the steps happen strictly one
 * after another.
 */
namespace VortaRun.Services.Tests;

public sealed class StoreTests : ServicesFixture
{
    [Fact]
    public void A_purchase_stays_in_the_inventory_until_it_is_consumed()
    {
        Result(Hosted.Store.Initialize());
        var bought = Result(Hosted.Store.Purchase("gold", "note"));
        Assert.Equal((PurchaseStatus.Succeeded, "gold", "note"), (bought.Status, bought.Purchase.ProductId, bought.Purchase.DeveloperPayload));
        // The first purchase has not been consumed, so buying the same product again is answered
        // with Repeated.
        Assert.Equal(PurchaseStatus.Repeated, Result(Hosted.Store.Purchase("gold", null)).Status);

        Restart();
        Result(Hosted.Store.Initialize());
        Assert.Equal([bought.Purchase], Result(Hosted.Store.QueryInventory()));
        Result(Hosted.Store.Consume(bought.Purchase));
        Assert.Empty(Result(Hosted.Store.QueryInventory()));
        // The purchase is already gone from the inventory, so consuming it a second time is an
        // error.
        Assert.NotNull(Error(Hosted.Store.Consume(bought.Purchase)));
        Assert.NotEqual(bought.Purchase.OrderId, Result(Hosted.Store.Purchase("gold", null)).Purchase.OrderId);
    }

    [Fact]
    public void A_player_who_says_no_buys_nothing()
    {
        Result(Hosted.Store.Initialize());
        Decline();
        Assert.Equal(ServiceErrorKind.Refused, Error(Hosted.Store.Purchase("gold", null))!.Kind);
        Assert.Empty(Result(Hosted.Store.QueryInventory()));
    }

    [Fact]
    public void An_outstanding_payment_arrives_in_the_inventory()
    {
        Result(Hosted.Store.Initialize());
        StandIns.Store.PaysLater = true;
        Assert.Equal(PurchaseStatus.Pending, Result(Hosted.Store.Purchase("gold", null)).Status);
        // A pending purchase is not owned yet; it enters the inventory only when the payment is
        // confirmed.
        Assert.Empty(Result(Hosted.Store.QueryInventory()));
        StandIns.Store.ConfirmPending();
        Assert.Single(Result(Hosted.Store.QueryInventory()));
    }

    [Fact]
    public void A_subscription_runs_for_its_period_also_after_it_was_consumed()
    {
        Result(Hosted.Store.Initialize());
        // Consumed at once, to show that the running period does not depend on the inventory.
        Result(Hosted.Store.Consume(Result(Hosted.Store.Purchase("subscription1", null)).Purchase));
        Assert.Equal([true, false], Running());
        Clock.Advance(TimeSpan.FromDays(7));
        // At exactly seven days the subscription has already ended.
        Assert.Equal([false, false], Running());

        static IEnumerable<bool> Running() => Result(Hosted.Store.QuerySubscriptions(["subscription1", "subscription2"])).Values;
    }
}
