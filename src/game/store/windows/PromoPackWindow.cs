using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>The kinds of packs that are offered for a time.</summary>
public enum PromoOfferType
{
    StarterPack = 0,
    OneTimeOffer = 1,
}

/// <summary>Shows the packs that the player can have right now.</summary>
public sealed class PromoPackWindow : Window
{
    /// <summary>Opens on the first pack of a kind, or of any.</summary>
    public void ShowAny(PromoOfferType? type = null) => Show();
}
