using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The starter pack: one runs at a time, another may wait to take its place.</summary>
public sealed class StarterPacks(Action save)
{
    private const int NoPrompt = -1;
    private const int MenusUntilPrompt = 2;
    private const string FallbackWithFuel = "starterpack_39";
    private const string FallbackWithoutFuel = "starterpack_40";

    private DateTime currentStarterPackEnd;
    private bool firstBossRaced;

    /// <summary>Menu visits until the starter pack is offered; -1 when none is due.</summary>
    public int starterPackPromptCounter { get; private set; } = NoPrompt;

    /// <summary>The running pack; empty when none runs.</summary>
    public string currentStarterPackId { get; private set; } = "";

    /// <summary>The pack that takes over when the player next hears of it; empty when none waits.</summary>
    public string newStarterPackId { get; private set; } = "";

    /// <summary>Whether the player is shown the larger amounts of a pack's last minutes.</summary>
    public bool IsPackBetterOfferActive { get; set; }

    /// <summary>Whether a starter pack is on offer; one whose time is over stays until the player lets it go.</summary>
    public bool HasStarterPackActive => currentStarterPackId != "" && PopupIAP.CanShow(currentStarterPackId);

    /// <summary>Whether the running pack has a car that the player lacks and was promised for some time yet: nobody else sells it.</summary>
    public bool IsCarPromised => HasStarterPackActive && SecondsUntilCurrentPackEnd > 0 && HasMissingCar(currentStarterPackId);

    /// <summary>Whether another starter pack has been picked that the player does not know of.</summary>
    public bool HasNewStarterPackPending => newStarterPackId != "" && PopupIAP.CanShow(newStarterPackId) && !IsCarPromised;

    /// <summary>Whether the player is to hear of a pack now: one that waits until a promised car's time is over isn't told of yet.</summary>
    public bool IsPromptDue => starterPackPromptCounter == 0 && !(IsCarPromised && newStarterPackId != "");

    /// <summary>Negative once the pack's time is over.</summary>
    public int SecondsUntilCurrentPackEnd
    {
        get => DateTimeUtils.GetSecondsBetweenDates(Now, currentStarterPackEnd);
        set => currentStarterPackEnd = Now.AddSeconds(value);
    }

    private static ShopData Shop => GameData.instance.shopData;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    public StarterPackData? GetStarterPackData(string id) => Array.Find(Shop.starterPacks, pack => pack.id == id);

    /// <summary>The pack that operators can have offered during the lessons; none for who has its car.</summary>
    public StarterPackData? FindLessonPack() =>
        GetStarterPackData(RemoteConfig.StarterPackId) is { } pack && PopupIAP.CanShow(pack.id) && !CarManager.Instance.IsCarOwned(pack.carId)
            ? pack
            : null;

    public void MarkStarterPackStarted(string id, int secondsToGo)
    {
        currentStarterPackId = id;
        SecondsUntilCurrentPackEnd = secondsToGo;
        save();
    }

    /// <summary>Ends the running pack. One that waits for its prompt, as after a new tier, goes on waiting.</summary>
    public void ClearStarterPack()
    {
        if (starterPackPromptCounter == NoPrompt)
        {
            newStarterPackId = "";
        }
        MarkStarterPackStarted("", 0);
    }

    /// <summary>Picks the pack that fits the player now; it starts at once, or waits while another one runs.</summary>
    /// <param name="refreshTime">Gives the running pack as much time as the waiting one would have.</param>
    /// <param name="bypassNew">Replaces the running pack at once, be it by itself, unless a car was promised.</param>
    public void GetNewStarterPack(bool refreshTime, bool bypassNew)
    {
        starterPackPromptCounter = NoPrompt;
        if (ChooseStarterPack() is { } pack)
        {
            if (currentStarterPackId == "" || (bypassNew && !IsCarPromised))
            {
                newStarterPackId = "";
                MarkStarterPackStarted(pack.id, pack.time);
            }
            else if (pack.id != currentStarterPackId)
            {
                newStarterPackId = pack.id;
                if (refreshTime && !IsCarPromised)
                {
                    SecondsUntilCurrentPackEnd = pack.time;
                }
            }
        }
        save();
        Log.Info($"Current packs: {currentStarterPackId} {newStarterPackId}");
    }

    public List<StarterPackData> GetValidStarterPacks(StarterPackData[] allStarterPacks)
    {
        var customer = new StarterPackCustomer(GetBestPlayerCar());
        return [.. allStarterPacks.Where(customer.IsEligibleFor)];
    }

    /// <summary>The highest rated car of the best tier that the player owns cars of.</summary>
    public PlayerCar? GetBestPlayerCar() =>
        CarManager.Instance.GetPlayerCarsByTier(CarManager.Instance.GetHighestPlayerCarTier(), includeDelivered: true).MaxBy(car => car.GetRating());

    /// <summary>The waiting pack takes over with the time that the running one had left.</summary>
    public void MarkNewStarterPackShown()
    {
        (currentStarterPackId, newStarterPackId) = (newStarterPackId, "");
        save();
    }

    /// <summary>Lets a pack wait that fits the player better after a purchase.</summary>
    public void RefreshPack()
    {
        if (HasStarterPackActive && starterPackPromptCounter == NoPrompt && !IsCarPromised)
        {
            GetNewStarterPack(refreshTime: false, bypassNew: false);
        }
    }

    public bool IsCurrentStarterPackUsingCar(string carId) =>
        HasStarterPackActive && GetStarterPackData(currentStarterPackId) is { } pack && pack.HasCar() && pack.carId == carId;

    /// <summary>Lets the player hear of a pack after so many visits of the menu.</summary>
    public void MarkStarterPackPending(int screenCount) => starterPackPromptCounter = screenCount;

    public void DecrementStarterPackCounter()
    {
        if (starterPackPromptCounter > 0)
        {
            starterPackPromptCounter--;
            Log.Info($"Decrementing counter to: {starterPackPromptCounter}");
            save();
        }
    }

    public void ResetStarterPackCounter()
    {
        starterPackPromptCounter = NoPrompt;
        save();
    }

    /// <summary>The first race against a boss brings the first pack.</summary>
    public void FirstBossRaced()
    {
        if (!firstBossRaced)
        {
            firstBossRaced = true;
            if (IsCarPromised)
            {
                GetNewStarterPack(refreshTime: false, bypassNew: false);
            }
            MarkStarterPackPending(MenusUntilPrompt);
            save();
        }
    }

    /// <summary>Fits a running pack to the new tier; soon the player hears of it.</summary>
    public void TierUnlocked()
    {
        newStarterPackId = "";
        if (HasStarterPackActive)
        {
            GetNewStarterPack(refreshTime: true, bypassNew: true);
        }
        MarkStarterPackPending(MenusUntilPrompt);
    }

    public string GetStarterPackSaveString() => string.Join(
        PromotionManager.SaveSeparator1,
        starterPackPromptCounter.ToString(CultureInfo.InvariantCulture),
        currentStarterPackId,
        newStarterPackId,
        currentStarterPackId == "" ? OfferDate.None : OfferDate.Write(currentStarterPackEnd),
        firstBossRaced.ToBitString());

    /// <summary>Forgets the packs of another saved game.</summary>
    public void Reset()
    {
        starterPackPromptCounter = NoPrompt;
        (currentStarterPackId, newStarterPackId, currentStarterPackEnd) = ("", "", Now);
        firstBossRaced = false;
        IsPackBetterOfferActive = false;
    }

    public void Load(string saved)
    {
        if (saved.Split(PromotionManager.SaveSeparator1) is [var counter, var current, var next, var end, var isBossRaced, ..])
        {
            starterPackPromptCounter = Helper.ParseNullableInt(counter) ?? NoPrompt;
            (currentStarterPackId, newStarterPackId) = (GetKnown(current), GetKnown(next));
            var latestEnd = Now.AddSeconds(GetStarterPackData(currentStarterPackId)?.time ?? 0);
            currentStarterPackEnd = DateTimeStore.Limit(OfferDate.Read(end) ?? Now, latestEnd);
            firstBossRaced = isBossRaced == "1";
        }

        // A pack that left the catalogue would keep its place for good, though nobody can see it.
        string GetKnown(string id) => GetStarterPackData(id)?.id ?? "";
    }

    private bool HasMissingCar(string id) =>
        GetStarterPackData(id) is { } pack && pack.HasCar() && !CarManager.Instance.IsCarOwned(pack.carId);

    private StarterPackData? ChooseStarterPack()
    {
        if (HasMissingCar(newStarterPackId))
        {
            // It had to wait, and whoever has bought another car of the tier meanwhile isn't to lose it.
            return GetStarterPackData(newStarterPackId);
        }
        var valid = GetValidStarterPacks(Shop.starterPacks);
        if (valid.Count > 1)
        {
            Log.Info("More than 1 valid pack found");
        }
        if (valid.Count > 0)
        {
            return valid[0];
        }
        Log.Info("No valid packs found");
        return GetStarterPackData(
            !PlayerData.UnlimitedFuel && StarterPackCustomer.IsUnlimitedFuelSold ? FallbackWithFuel : FallbackWithoutFuel);
    }
}
