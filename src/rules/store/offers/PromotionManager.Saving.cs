/*
 * Turns the state of the offers into two texts under two keys, and back. Save builds both texts
 * from the current fields. Load first resets everything, then reads the short texts, then the
 * JSON, and drops or replaces entries that the catalogue or the player's garage no longer allows.
 * Such repairs ask for a Save, which is held back until both blocks are read and then done once.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Json;

namespace VortaRun.Game.Store;

// The offers' two blocks of the saved game: cars and starter packs as short texts, timed offers as JSON.
public sealed partial class PromotionManager
{
    /// <summary>
    /// Load looks under these two keys only, so a changed key would leave existing saved offers
    /// unread.
    /// </summary>
    public const string PrefsKey = "Promos";
    public const string OtherPrefsKey = "Promos2";

    private const int SaveVersion = 1;
    /// <summary>
    /// The separators nest: a.b;c is one tier with cars a and b and a next tier with c. An id must
    /// not contain any of them, or it would be split on loading.
    /// </summary>
    private const char IdSeparator = '.';
    private const char TierSeparator = ';';
    private const char KeySeparator = '|';
    /// <summary>
    /// ReadDate takes only ticks above zero, so this text reads back as no date.
    /// </summary>
    private const string NoDate = "0";

    // While loading, what changes is saved once at the end: half-read offers must not replace the saved ones.
    private bool isSavingSuppressed;
    /// <summary>
    /// Remembers that a Save was asked for during loading, so that Load can make up for it.
    /// </summary>
    private bool anySaveRequestsWhileSuppressed;

    public void Save()
    {
        if (isSavingSuppressed)
        {
            anySaveRequestsWhileSuppressed = true;
            return;
        }
        // An empty boss text stands for no waiting boss car.
        Dictionary<string, string> block = new()
        {
            ["version"] = GetText(SaveVersion),
            ["main"] = GetMainSaveString(),
            ["date"] = GetDateSaveString(),
            ["special"] = GetSpecialSaveString(),
            ["boss"] = pendingBossCarTier is { } tier ? GetText(tier) : "",
            ["freefuel"] = FreeFuelRefillUsed.ToBitString(),
            ["starterpacks"] = GetStarterPackSaveString(),
        };
        SaveManager.Instance.SetString(PrefsKey, Helper.DictionaryToString(block, KeySeparator));
        SaveManager.Instance.SetString(OtherPrefsKey, GetOtherSaveString());
    }

    /// <summary>Reads the offers of the saved game; the first time and after it was replaced.</summary>
    public void Load()
    {
        // Must come before the first read, since choosing promotions or pruning a lootbox offer
        // can lead to Save.
        isSavingSuppressed = true;
        // The cars of each tier are appended to their lists, so those of a game loaded earlier
        // have to go first.
        Reset();
        var save = SaveManager.Instance;
        Load(Helper.ParseStringToDictionary(save.GetString(PrefsKey), KeySeparator));
        // When the JSON block can't be read, only the timed offers start afresh; what came from
        // the first block stays. The Save here just sets the flag.
        if (save.HasValue(OtherPrefsKey) && !save.TryLoadBlock(OtherPrefsKey, LoadOther))
        {
            ResetOther();
            Save();
        }
        // Lifted before the Save below, which would otherwise only note another request.
        isSavingSuppressed = false;
        if (anySaveRequestsWhileSuppressed)
        {
            anySaveRequestsWhileSuppressed = false;
            Save();
        }
    }

    /// <summary>The promoted cars of each tier, the present one last.</summary>
    private string GetMainSaveString() =>
        string.Join(TierSeparator, usedNormalPromotions.Values.Select(cars => string.Join(IdSeparator, cars)));

    /// <summary>
    /// Once the day is over no date is written, and loading then falls back to the default date.
    /// </summary>
    private string GetDateSaveString() => SecondsUntilDayEnd <= 0 ? NoDate : GetText(normalPromotionStartDate.Ticks);

    private string GetSpecialSaveString() => string.Join(IdSeparator, specialPromotions);

    /// <summary>
    /// LoadStarterPacks reads these fields by position, so their order must match there. With no
    /// prompt due and no packs the text begins with -1...0. and ends with the boss flag.
    /// </summary>
    private string GetStarterPackSaveString() => string.Join(
        IdSeparator,
        GetText(starterPackPromptCounter),
        currentStarterPackId,
        newStarterPackId,
        currentStarterPackId == "" ? NoDate : GetText(currentStarterPackEnd.Ticks),
        firstBossRaced.ToBitString());

    /// <summary>
    /// A lootbox offer that may not be shown at this moment is written as null and so is gone after
    /// the next load.
    /// </summary>
    private string GetOtherSaveString() => JsonMapper.ToJson(new SaveContainer
    {
        usedOneTimeOfferIds = usedOneTimeOfferIds,
        activeOneTimeOffers = activeOneTimeOffers,
        activeSpecialLootboxOffer = IsSpecialLootboxOfferActive ? activeSpecialLootboxOffer : null,
    });

    private static string GetText(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Accepts plain digits only, without sign or spaces. The upper bound is needed because the
    /// DateTime constructor throws on more ticks than MaxValue has.
    /// </summary>
    private static DateTime? ReadDate(string? ticks) =>
        long.TryParse(ticks, NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count > 0 && count <= DateTime.MaxValue.Ticks
            ? new DateTime(count)
            : null;

    /// <summary>The offers of a new game.</summary>
    private void Reset()
    {
        // The lists are emptied in place: the tier keys must stay, as LoadNormalPromotions pairs
        // the saved texts with them.
        foreach (var cars in usedNormalPromotions.Values)
        {
            cars.Clear();
        }
        specialPromotions = [];
        IsViewingSpecialPromo = false;
        pendingBossCarTier = null;
        FreeFuelRefillUsed = false;
        starterPackPromptCounter = NoPrompt;
        (currentStarterPackId, newStarterPackId, currentStarterPackEnd) = ("", "", Now);
        firstBossRaced = false;
        IsPackBetterOfferActive = false;
        ResetOther();
    }

    private void ResetOther()
    {
        usedOneTimeOfferIds = [];
        activeOneTimeOffers = [];
        activeSpecialLootboxOffer = null;
    }

    private void Load(Dictionary<string, string> save)
    {
        // An empty block means a new game: cars are chosen, and everything else keeps the values
        // from Reset.
        if (save.Count == 0)
        {
            Log.Info("No data to load");
            ChooseNormalPromotions();
            ChooseSpecialPromotions();
            return;
        }
        // A missing key reads as an empty text, which each reader below has to cope with.
        string Get(string key) => save.GetValueOrDefault(key, "");
        LoadNormalPromotions(Get("main"), Get("date"));
        LoadSpecialPromotions(Get("special"));
        pendingBossCarTier = Helper.ParseNullableInt(Get("boss"));
        FreeFuelRefillUsed = Get("freefuel") == "1";
        LoadStarterPacks(Get("starterpacks").Split(IdSeparator));
    }

    private void LoadNormalPromotions(string main, string date)
    {
        Log.Info($"Loading normal: {main}");
        // Tiers and texts are paired by position, and pairing stops at the shorter side; a tier
        // without a text keeps its empty list.
        foreach (var ((tier, cars), saved) in usedNormalPromotions.Zip(main.Split(TierSeparator)))
        {
            var ids = SplitIds(saved);
            cars.AddRange(ids.Where(IsForSale));
            // The last id is the car on promotion now. From a.b.c with c bought, a and b remain
            // and a new car is chosen; with b bought, c is still last and stays.
            if (ids.Length > 0 && cars.LastOrDefault() != ids[^1])
            {
                ChooseNormalPromotions(tier);
                Save();
            }
        }
        normalPromotionStartDate = ReadDate(date) ?? default;
        if (SecondsUntilDayEnd < 0)
        {
            ChooseNormalPromotions();
        }
    }

    private void LoadSpecialPromotions(string special)
    {
        Log.Info($"Loading special: {special}");
        specialPromotions = [.. SplitIds(special).Where(IsForSale)];
        // A set that lost some of its cars is kept as it is; only an empty one is chosen anew.
        if (specialPromotions.Count == 0)
        {
            ChooseSpecialPromotions();
        }
    }

    private void LoadStarterPacks(string[] fields)
    {
        // Needs at least five fields and ignores further ones. An empty text splits into a single
        // field, so the values from Reset stay.
        if (fields is [var counter, var current, var next, var end, var isBossRaced, ..])
        {
            starterPackPromptCounter = Helper.ParseNullableInt(counter) ?? NoPrompt;
            (currentStarterPackId, newStarterPackId) = (GetKnown(current), GetKnown(next));
            currentStarterPackEnd = ReadDate(end) ?? Now;
            firstBossRaced = isBossRaced == "1";
        }

        // A pack that left the catalogue would keep its place for good, though nobody can see it.
        string GetKnown(string id) => GetStarterPackData(id)?.id ?? "";
    }

    private void LoadOther(string loadString)
    {
        if (loadString == "")
        {
            return;
        }
        var container = JsonMapper.ToObject<SaveContainer>(loadString)!;
        // Ids that the catalogue lacks are kept too, so such an offer still counts as used if it
        // returns.
        usedOneTimeOfferIds = container.usedOneTimeOfferIds ?? [];
        // Drops entries that are null, have no id or are unknown to the catalogue; the last kind
        // could never be activated.
        activeOneTimeOffers = container.activeOneTimeOffers!.FindAll(status => status?.id is { } id && GetOneTimeOfferData(id) != null);
        activeSpecialLootboxOffer = container.activeSpecialLootboxOffer;
        // Has to follow the assignment, since it checks that field for an offer that ran out while
        // the game was closed.
        PruneEndedSpecialLootboxOffer();
    }

    /// <summary>A car that left the catalogue, or was bought in the meantime, must not be sold.</summary>
    private static bool IsForSale(string id) => Cars.GetCar(id) != null && !Cars.IsCarOwned(id);

    /// <summary>
    /// Without removing empty entries, a tier with no cars would yield one empty id instead of
    /// none, and a new car would be chosen for it.
    /// </summary>
    private static string[] SplitIds(string ids) => ids.Split(IdSeparator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The timed offers in the saved game.</summary>
    private sealed class SaveContainer
    {
        public List<string>? usedOneTimeOfferIds;
        public List<OneTimeOfferStatus>? activeOneTimeOffers;
        public SpecialLootboxOfferStatus? activeSpecialLootboxOffer;
    }
}
