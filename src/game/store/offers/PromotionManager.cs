using VortaRun.Engine;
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
