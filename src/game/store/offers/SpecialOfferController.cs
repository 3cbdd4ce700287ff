using VortaRun.Engine;

namespace VortaRun.Game.Store;

/// <summary>The weekly packs.</summary>
public sealed class SpecialOfferController : Component
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>Whether a pack has been looked at since the program started.</summary>
    public static ref bool specialOffersSeen => ref Process.Value.Seen;

    /// <summary>Whether the packs can be shown and bought now.</summary>
    public static ref bool specialOffersEnabled => ref Process.Value.Enabled;

    public static SpecialOfferPrefs offerPrefs => Process.Value.Prefs;

    /// <summary>The spending limits between the groups of players that see different packs.</summary>
    public static float[] Pricepoints => Process.Value.Pricepoints;

    private sealed class State
    {
        public bool Seen;
        public bool Enabled;
        public SpecialOfferPrefs Prefs { get; } = new();

        public float[] Pricepoints { get; } = new float[4];
    }
}
