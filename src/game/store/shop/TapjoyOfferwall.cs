using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The wall of other companies' offers; what the player earns there is paid in gold.</summary>
public sealed class TapjoyOfferwall
{
    private const string Placement = "offerwall";

    /// <summary>Counts the questions for the balance, and the earnings that make an answer still under way an old one.</summary>
    private int latest;

    public TapjoyOfferwall() => Hosted.Offerwall.Earned.Add(OnEarnedCurrency);

    public void ShowOfferwall()
    {
        Hosted.Offerwall.RequestContent(Placement).Then(request =>
        {
            if (request.IsSuccess && request.Value)
            {
                Options.Mute = true;
                Hosted.Offerwall.ShowContent(Placement).Then(_ => Options.Mute = false);
            }
            else
            {
                Log.Info($"No offers: {request.Error?.Message ?? "none left"}");
                PopupManager.CreateNoFreeGoldPopup();
            }
        });
        CheckTapjoyBalance();
    }

    /// <summary>Pays what has been earned since the last time.</summary>
    public void CheckTapjoyBalance()
    {
        var question = ++latest;
        Hosted.Offerwall.GetCurrencyBalance().Then(call =>
        {
            // An old balance would lower what counts as paid, and the next one would pay it again.
            if (call.IsSuccess && question == latest)
            {
                PartnerGold.PayBalance(call.Value);
            }
        });
    }

    private void OnEarnedCurrency(OfferwallBalance earned)
    {
        latest++;
        PartnerGold.PayOffer(earned);
        if (GameEngine.Scenes.ActiveName == SceneNames.Menu)
        {
            PopupManager.CreateIAPSuccessPopup(CurrencyType.Premium, earned.Amount);
        }
    }
}
