using VortaRun.Game.Content;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>Offers a new player a pack to start with.</summary>
public sealed class SpecialStartingOfferWindow : Window
{
    /// <summary>The number of the offered pack.</summary>
    public int pack { get; private set; }

    /// <summary>The moment of the early game at which the offer came.</summary>
    public StartOfferShowCases milestone { get; private set; }

    /// <summary>Shows the offer unless the player has seen it; forcing shows it again.</summary>
    public void Show(int pack, StartOfferShowCases milestone, bool forceShow)
    {
        if (forceShow || RemoteConfig.Instance.CanShowStartingOffer)
        {
            this.pack = pack;
            this.milestone = milestone;
            Show();
        }
    }
}
