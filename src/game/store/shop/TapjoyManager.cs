using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using VortaRun.Services;

namespace VortaRun.Game.Store;

/// <summary>Opens the offerwall and pays the player in gold for what was earned there.</summary>
public sealed class TapjoyManager : MonoSingleton<TapjoyManager>
{
    private const string BalanceKey = "TapjoyBalance";
    private const string Placement = "offerwall";

    /// <summary>How much of the balance at the offerwall the game has paid out on this device.</summary>
    private static int PaidBalance
    {
        get => GameEngine.Preferences.GetInt(BalanceKey);
        set => GameEngine.Preferences.SetInt(BalanceKey, value);
    }

    /// <summary>Shows the offers, after a connection was made if there was none.</summary>
    public void ShowOffers()
    {
        if (!Hosted.Offerwall.IsConnected)
        {
            Connect(ShowOffers);
            return;
        }
        Log.Info("Attempting to open offers");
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
    public void CheckTapjoyBalance() => Hosted.Offerwall.GetBalance().Then(call =>
    {
        if (!call.IsSuccess)
        {
            return;
        }
        var earned = call.Value.Amount - PaidBalance;
        PaidBalance = call.Value.Amount;
        if (earned > 0)
        {
            Log.Info($"Currency earned: {earned}");
            PlayerData.AddCurrency(CurrencyType.Premium, earned, refresh: true);
        }
    });

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Hosted.Offerwall.Earned.Add(CurrencyEarned);
        Connect(CheckTapjoyBalance);
    }

    private static void Connect(Action connected) => Hosted.Offerwall.Connect().Then(call =>
    {
        if (call.IsSuccess)
        {
            connected();
        }
    });

    private static void CurrencyEarned(OfferwallBalance earned)
    {
        PaidBalance += earned.Amount;
        PlayerData.AddCurrency(CurrencyType.Premium, earned.Amount, refresh: true);
        if (GameEngine.Scenes.ActiveName == SceneNames.Menu)
        {
            PopupManager.CreateIAPSuccessPopup(CurrencyType.Premium, earned.Amount);
        }
    }
}
