/*
 * Opens a window with one pack of the offered set, unless there is no set or PopupIAP refuses the
 * pack. BuyAction relies on the pack that Show has picked.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Offers the largest of the weekend's packs after a won race.</summary>
public sealed class SpecialOfferPopup : Window, IEscapeBackable
{
    public required SpecialOfferItem itemDisplay;

    private SpecialOfferData? data;

    public override void Show()
    {
        if (SpecialOfferController.GetOfferedSet() is not { } set)
        {
            Log.Warning("[SpecialOffersPopup] There are no packs to show");
            return;
        }
        // The last pack is taken as the largest, so the order of datas matters, and the set must
        // not be empty.
        data = set.datas[^1];
        if (!PopupIAP.CanShow(data.iapTitle))
        {
            return;
        }
        base.Show();
        itemDisplay.SetRewards(data);
        SpecialOfferController.ReportShown(inPopup: true);
    }

    public void EscapeButtonAction() => Hide();

    public void HideAction() => Hide();

    public void BuyAction()
    {
        SpecialOfferController.Instance.BuyOffer(data!, wasPopup: true);
        Hide();
    }
}
