using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>Offers one monster truck, or all of them.</summary>
public sealed class MonsterTruckOfferWindow : Window
{
    public MonsterOfferType shownOffer { get; private set; }

    public void ShowMonsterOffer(MonsterOfferType offer)
    {
        if (offer != MonsterOfferType.NONE)
        {
            shownOffer = offer;
            Show();
        }
    }
}
