using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game;

/// <summary>Connects the game with the service that has the offerwall.</summary>
public sealed class TapjoyManager : MonoSingleton<TapjoyManager>
{
    public TapjoyOfferwall offerwall { get; } = new();

    /// <summary>Shows the offers, after a connection was made if there was none.</summary>
    public void ShowOffers()
    {
        if (Hosted.Offerwall.IsConnected)
        {
            Log.Info("Attempting to open offers");
            offerwall.ShowOfferwall();
        }
        else
        {
            Connect(ShowOffers);
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Connect(offerwall.CheckTapjoyBalance);
    }

    private static void Connect(Action connected) => Hosted.Offerwall.Connect().Then(call =>
    {
        if (call.IsSuccess)
        {
            connected();
        }
    });
}
