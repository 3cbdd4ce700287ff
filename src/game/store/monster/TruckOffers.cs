using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Lets the offer of a truck, or of all of them, wait until the player comes to the map.</summary>
internal static class TruckOffers
{
    public static void Add(MonsterOfferType type)
    {
        if (type != MonsterOfferType.NONE)
        {
            Offers.Sell(type == MonsterOfferType.Single ? OfferOne : OfferAll, PaneType.RaceMap);
        }
    }

    private static void OfferOne(MenuControl menu) => Offer(menu, MonsterOfferType.Single);

    private static void OfferAll(MenuControl menu) => Offer(menu, MonsterOfferType.Multi);

    /// <summary>Looks anew at what is for sale, as a race may have come between.</summary>
    private static void Offer(MenuControl menu, MonsterOfferType type)
    {
        MonsterOffersManager.Instance.SetOfferToShow(type);
        menu.ShowMonsterOffer(nameof(MapPane));
    }
}
