namespace VortaRun.Game.Store;

/// <summary>What this device remembers of the weekly packs.</summary>
public sealed class SpecialOfferPrefs
{
    /// <summary>The number of the current set; 0 when there is none.</summary>
    public int offerSet;

    /// <summary>How often each pack of the set was bought.</summary>
    public int[] offerBought = new int[3];
}
