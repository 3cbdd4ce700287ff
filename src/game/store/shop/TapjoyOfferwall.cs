using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The wall of other companies' offers; what the player earns there is paid in gold.</summary>
public sealed class TapjoyOfferwall
{
    private const string BalanceKey = "TapjoyBalance";
    private const string Placement = "offerwall";

    public TapjoyOfferwall() => Hosted.Offerwall.Earned.Add(OnEarnedCurrency);

    /// <summary>How much of the balance at the offerwall the game has paid out on this device.</summary>
    private static int PaidBalance
    {
        get => GameEngine.Preferences.GetInt(BalanceKey);
        set => GameEngine.Preferences.SetInt(BalanceKey, value);
    }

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
            }
        });
        CheckTapjoyBalance();
    }

    /// <summary>Pays what has been earned since the last time.</summary>
    public void CheckTapjoyBalance() => Hosted.Offerwall.GetCurrencyBalance().Then(call =>
    {
        if (!call.IsSuccess)
        {
            return;
        }
        var earned = call.Value.Amount - PaidBalance;
        // An old balance that arrives late must not make the next one pay again.
        if (earned > 0)
        {
            PaidBalance = call.Value.Amount;
            Log.Info($"Currency earned: {earned}");
            PlayerData.AddCurrency(CurrencyType.Premium, earned, refresh: true);
        }
    });

    private static void OnEarnedCurrency(OfferwallBalance earned)
    {
        PaidBalance += earned.Amount;
        PlayerData.AddCurrency(CurrencyType.Premium, earned.Amount, refresh: true);
        if (GameEngine.Scenes.ActiveName == SceneNames.Menu)
        {
            PopupManager.CreateIAPSuccessPopup(CurrencyType.Premium, earned.Amount);
        }
    }
}
