using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

/// <summary>Decides which offer the player sees when.</summary>
public sealed partial class PromotionManager : MonoSingleton<PromotionManager>
{
    public const string PrefsKey = "Promos";

    private const char SaveSeparator = '|';
    private const string FreeFuelKey = "freefuel";

    /// <summary>Menu visits until the starter pack is offered; -1 when none is due.</summary>
    public int starterPackPromptCounter = -1;

    /// <summary>The beaten tier whose boss car waits to be presented.</summary>
    public int? pendingBossCarTier;

    /// <summary>Whether the one free refill of a saved game was given.</summary>
    public bool FreeFuelRefillUsed => LoadBlock().GetValueOrDefault(FreeFuelKey) == "1";

    public void MarkFreeFuelUsed()
    {
        Log.Info(GetTag() + "Marking free fuel as used");
        var block = LoadBlock();
        block[FreeFuelKey] = "1";
        SaveManager.Instance.SetString(PrefsKey, Helper.DictionaryToString(block, SaveSeparator));
    }

    /// <summary>Whether a starter pack is on offer.</summary>
    public bool HasStarterPackActive => false;

    /// <summary>Whether another starter pack has been picked that the player does not know of.</summary>
    public bool HasNewStarterPackPending => false;

    /// <summary>Negative once the pack's time is over.</summary>
    public int SecondsUntilCurrentPackEnd => 0;

    public StarterPackData? GetStarterPackData(string id) => Array.Find(GameData.instance.shopData.starterPacks, pack => pack.id == id);

    public void GetNewStarterPack(bool refreshTime, bool bypassNew) => ResetStarterPackCounter();

    public void MarkNewStarterPackShown()
    {
    }

    public void MarkStarterPackStarted(string id, int seconds)
    {
    }

    public void ResetStarterPackCounter() => starterPackPromptCounter = -1;

    public bool HasAnyOneTimeOfferToActivate() => false;

    public string? GetOneTimeOfferToActivate() => null;

    public void MarkOfferActivated(string id)
    {
    }

    public void DecrementStarterPackCounter()
    {
        if (starterPackPromptCounter > 0)
        {
            starterPackPromptCounter--;
            Log.Info($"{GetTag()}Decrementing counter to: {starterPackPromptCounter}");
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        ChooseCars();
    }

    private static Dictionary<string, string> LoadBlock() =>
        Helper.ParseStringToDictionary(SaveManager.Instance.GetString(PrefsKey), SaveSeparator);
}
