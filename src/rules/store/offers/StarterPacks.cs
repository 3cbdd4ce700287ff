using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The starter packs: each runs for a time of its own, and those that come meanwhile wait in line.</summary>
public sealed class StarterPacks(Action save)
{
    private const int NoPrompt = -1;
    private const int MenusUntilPrompt = 2;
    private const string FallbackWithFuel = "starterpack_39";
    private const string FallbackWithoutFuel = "starterpack_40";

    private List<string> waitingPackIds = [];
    private DateTime currentStarterPackEnd;
    private bool firstBossRaced;

    /// <summary>Menu visits until the starter pack is offered; -1 when none is due.</summary>
    public int starterPackPromptCounter { get; private set; } = NoPrompt;

    /// <summary>The running pack; empty when none runs.</summary>
    public string currentStarterPackId { get; private set; } = "";

    /// <summary>Whether the player is shown the larger amounts of a pack's last minutes.</summary>
    public bool IsPackBetterOfferActive { get; set; }

    /// <summary>Whether a starter pack is on offer; one whose time is over stays until the player lets it go.</summary>
    public bool HasStarterPackActive => currentStarterPackId != "" && PopupIAP.CanShow(currentStarterPackId);

    /// <summary>Whether the player is to hear of another starter pack now; the running one keeps its place until its time is over.</summary>
    public bool HasNewStarterPackPending
    {
        get
        {
            var isOfUse = IsOfUse(currentStarterPackId);
            return !(isOfUse && SecondsUntilCurrentPackEnd > 0)
                && (starterPackPromptCounter == 0
                    || (starterPackPromptCounter == NoPrompt && (HasPackWaiting || (HasStarterPackActive && !isOfUse))));
        }
    }

    /// <summary>Negative once the pack's time is over.</summary>
    public int SecondsUntilCurrentPackEnd
    {
        get => DateTimeUtils.GetSecondsBetweenDates(Now, currentStarterPackEnd);
        set => currentStarterPackEnd = Now.AddSeconds(value);
    }

    private static ShopData Shop => GameData.instance.shopData;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    private bool HasPackWaiting => waitingPackIds.Exists(IsOfUse);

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

    public void ClearStarterPack() => MarkStarterPackStarted("", 0);

    /// <summary>Starts the pack whose turn it is: the first in line, or else the one that fits the player now.</summary>
    public void GetNewStarterPack()
    {
        starterPackPromptCounter = NoPrompt;
        var pack = GetStarterPackData(waitingPackIds.Find(IsOfUse) ?? "") ?? ChooseStarterPack();
        waitingPackIds.Remove(pack?.id ?? "");
        MarkStarterPackStarted(pack?.id ?? "", pack?.time ?? 0);
        Log.Info($"Current packs: {currentStarterPackId} {string.Join(' ', waitingPackIds)}");
    }

    public List<StarterPackData> GetValidStarterPacks(StarterPackData[] allStarterPacks)
    {
        var customer = new StarterPackCustomer(GetBestPlayerCar());
        return [.. allStarterPacks.Where(customer.IsEligibleFor)];
    }

    /// <summary>The highest rated car of the best tier that the player owns cars of.</summary>
    public PlayerCar? GetBestPlayerCar() =>
        CarManager.Instance.GetPlayerCarsByTier(CarManager.Instance.GetHighestPlayerCarTier(), includeDelivered: true).MaxBy(car => car.GetRating());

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

    /// <summary>The first race against a boss brings the first pack.</summary>
    public void FirstBossRaced()
    {
        if (!firstBossRaced)
        {
            firstBossRaced = true;
            OfferSoon();
            save();
        }
    }

    /// <summary>
    /// Lets the player hear of a pack soon. Behind another one it is chosen now: whoever buys a car of the tier while it waits
    /// isn't to lose the one that only the pack has.
    /// </summary>
    public void OfferSoon()
    {
        if (HasStarterPackActive || HasPackWaiting)
        {
            LineUp();
        }
        MarkStarterPackPending(MenusUntilPrompt);
    }

    /// <summary>After a purchase another pack may fit the player: it follows the running one, in place of those that have fitted before.</summary>
    public void RefreshPack()
    {
        if (IsOfUse(currentStarterPackId) && starterPackPromptCounter == NoPrompt)
        {
            waitingPackIds.RemoveAll(id => GetStarterPackData(id)?.HasCar() != true);
            LineUp();
            save();
        }
    }

    /// <summary>Older versions know one waiting pack, so the others stand behind everything else.</summary>
    public string GetStarterPackSaveString() => string.Join(
        PromotionManager.SaveSeparator1,
        [
            starterPackPromptCounter.ToString(CultureInfo.InvariantCulture),
            currentStarterPackId,
            waitingPackIds.FirstOrDefault(""),
            currentStarterPackId == "" ? OfferDate.None : OfferDate.Write(currentStarterPackEnd),
            firstBossRaced.ToBitString(),
            .. waitingPackIds.Skip(1),
        ]);

    /// <summary>Forgets the packs of another saved game.</summary>
    public void Reset()
    {
        starterPackPromptCounter = NoPrompt;
        (currentStarterPackId, waitingPackIds, currentStarterPackEnd) = ("", [], Now);
        firstBossRaced = false;
        IsPackBetterOfferActive = false;
    }

    public void Load(string saved)
    {
        if (saved.Split(PromotionManager.SaveSeparator1) is [var counter, var current, var next, var end, var isBossRaced, .. var others])
        {
            starterPackPromptCounter = Helper.ParseNullableInt(counter) ?? NoPrompt;
            // A pack that left the catalogue would keep its place for good, though nobody can see it.
            currentStarterPackId = GetStarterPackData(current)?.id ?? "";
            waitingPackIds = [.. others.Prepend(next).Where(id => GetStarterPackData(id) != null)];
            var latestEnd = Now.AddSeconds(GetStarterPackData(currentStarterPackId)?.time ?? 0);
            currentStarterPackEnd = DateTimeStore.Limit(OfferDate.Read(end) ?? Now, latestEnd);
            firstBossRaced = isBossRaced == "1";
        }
    }

    /// <summary>Whether a pack may be shown, and still holds what the player lacks.</summary>
    private bool IsOfUse(string id) => GetStarterPackData(id) is { } pack && PopupIAP.CanShow(id) && StarterPackCustomer.HasUseFor(pack);

    private void LineUp()
    {
        if (ChooseStarterPack() is { } pack && pack.id != currentStarterPackId && !waitingPackIds.Contains(pack.id))
        {
            waitingPackIds.Add(pack.id);
        }
    }

    private StarterPackData? ChooseStarterPack()
    {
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
