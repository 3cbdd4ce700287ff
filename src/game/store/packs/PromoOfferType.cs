namespace VortaRun.Game;

/// <summary>The kinds of packs that are offered for a time.</summary>
public enum PromoOfferType
{
    StarterPack = 0,
    OneTimeOffer = 1,
}
