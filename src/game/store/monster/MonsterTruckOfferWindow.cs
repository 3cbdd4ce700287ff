/*
 * Opens the truck offer when its remote switch is on, a pack exists and PopupIAP allows it. The
 * pack chosen then is kept for BuyAction.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Offers one monster truck, or all of them.</summary>
public sealed class MonsterTruckOfferWindow : Window, IEscapeBackable
{
    private MonsterPackData? pack;

    public required MonsterTruckOfferGroup windowOfferGroup;

    /// <summary>Shows the prepared offer, unless the operators hold it back.</summary>
    public void ShowMonsterOffer(MonsterOfferType offerType)
    {
        var remote = RemoteConfig.Instance;
        var isOn = offerType switch
        {
            MonsterOfferType.Single => remote.SingleMonsterOffer,
            MonsterOfferType.Multi => remote.MultipleMonstersOffer,
            _ => false,
        };
        // The type only picks the switch; the pack comes from monsterTier, so SetOfferToShow has
        // to run first, as TruckOffers does.
        var tier = MonsterOffersManager.Instance.monsterTier;
        if (!isOn)
        {
            Log.Info($"Nothing to show: {offerType}");
        }
        else if (GameData.instance.shopData.GetMonsterPack(tier) is not { } offered)
        {
            Log.Error($"No pack for tier: {tier}");
        }
        else if (PopupIAP.CanShow(offered.id))
        {
            pack = offered;
            Show();
            windowOfferGroup.SetOfferGroup(offered);
        }
    }

    public void EscapeButtonAction() => Hide();

    public void BuyAction()
    {
        // Relies on ShowMonsterOffer having set the pack. If the request doesn't start, the window
        // stays open and the player can try again.
        if (new PurchaseRequest(pack!.id).Start())
        {
            Hide();
        }
    }

    public void HideAction() => Hide();
}
