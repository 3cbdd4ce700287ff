using VortaRun.Engine;

namespace VortaRun.Game.Store;

/// <summary>The weekly packs.</summary>
public sealed class SpecialOfferController : Component
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>Whether a pack has been looked at since the program started.</summary>
    public static bool specialOffersSeen
    {
        get => Process.Value.Seen;
        set => Process.Value.Seen = value;
    }

    /// <summary>Whether the packs can be shown and bought now.</summary>
    public static bool specialOffersEnabled
    {
        get => Process.Value.Enabled;
        set => Process.Value.Enabled = value;
    }

    public static SpecialOfferPrefs offerPrefs => Process.Value.Prefs;

    private sealed class State
    {
        public bool Seen { get; set; }

        public bool Enabled { get; set; }

        public SpecialOfferPrefs Prefs { get; } = new();
    }
}
