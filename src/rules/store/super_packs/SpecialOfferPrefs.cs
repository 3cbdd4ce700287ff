using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>What this device remembers of the current weekend's packs, beside the saved game.</summary>
public sealed class SpecialOfferPrefs
{
    private const string prefsKey = "ActiveSpecialOfferPrefs";
    private const int Packs = 3;
    private readonly Stored state;

    private SpecialOfferPrefs(Stored state) => this.state = state;

    public DateTime OfferEndDate => DateTime.FromBinary(state.serializedOfferEndDate);

    /// <summary>How often each pack of the set was bought.</summary>
    public IReadOnlyList<int> OfferBought => state.offerBought;

    /// <summary>The number of the set; 0 when there is none.</summary>
    public int OfferSet => state.offerSet;

    /// <summary>The group of players for which the set was chosen.</summary>
    public int OfferPricepoint => state.offerPricepoint;

    /// <summary>Whether the offered car itself came out of one of the packs.</summary>
    public bool ReceivedMainReward
    {
        get => state.receivedMainReward;
        set
        {
            state.receivedMainReward = value;
            Save();
        }
    }

    /// <summary>Whether the set has been shown and reported.</summary>
    public bool WasSeen
    {
        get => state.wasSeen;
        set
        {
            state.wasSeen = value;
            Save();
        }
    }

    public static SpecialOfferPrefs Load()
    {
        if (!GameEngine.Preferences.Has(prefsKey))
        {
            Log.Info("prefs had no save, creating new");
            return new SpecialOfferPrefs(new Stored());
        }
        var text = GameEngine.Preferences.GetText(prefsKey);
        try
        {
            var prefs = new SpecialOfferPrefs(JsonMapper.ToObject<Stored>(text) ?? throw new JsonException("Nothing in it"));
            if (prefs.OfferBought is not { Count: Packs })
            {
                throw new JsonException("No purchase counters");
            }
            Log.Info($"Loaded successfully: {prefs}");
            return prefs;
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            Log.Warning($"Starting anew, cant read: {text} ({error.Message})");
            return new SpecialOfferPrefs(new Stored());
        }
    }

    /// <summary>Begins a new weekend, or the same one with other packs.</summary>
    public void Reset(DateTime newEndTime, int offerSet, int pricepoint)
    {
        state.serializedOfferEndDate = newEndTime.ToBinary();
        state.offerBought = new int[Packs];
        (state.offerSet, state.offerPricepoint) = (offerSet, pricepoint);
        (state.receivedMainReward, state.wasSeen) = (false, false);
        Save();
    }

    public void CountPurchase(int position)
    {
        state.offerBought[position]++;
        Save();
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"Set:{OfferSet}, Pricepoint:{OfferPricepoint}, OffersBought:[{string.Join(',', OfferBought)}], "
        + $"ReceivedMainReward:{ReceivedMainReward}, WasSeen:{WasSeen}, OfferEndDate:{OfferEndDate:d} {OfferEndDate:t}");

    private void Save()
    {
        GameEngine.Preferences.SetText(prefsKey, JsonMapper.ToJson(state));
        Log.Info($"Saved: {this}");
    }

    /// <summary>The form on the disk: names and order stay as they are.</summary>
    private sealed class Stored
    {
        public long serializedOfferEndDate;
        public int[] offerBought = new int[Packs];
        public int offerSet;
        public int offerPricepoint;
        public bool receivedMainReward;
        public bool wasSeen;
    }
}
