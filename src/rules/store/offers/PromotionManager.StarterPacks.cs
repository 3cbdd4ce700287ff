using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Store;

// The starter pack: one runs at a time, another may wait to take its place.
public sealed partial class PromotionManager
{
    private const int NoPrompt = -1;
    private const string FallbackWithFuel = "starterpack_39";
    private const string FallbackWithoutFuel = "starterpack_40";

    /// <summary>Menu visits until the starter pack is offered; -1 when none is due.</summary>
    public int starterPackPromptCounter = NoPrompt;

    private DateTime currentStarterPackEnd;
    private bool firstBossRaced;

    /// <summary>The running pack; empty when none runs.</summary>
    public string currentStarterPackId { get; private set; } = "";

    /// <summary>The pack that takes over when the player next hears of it; empty when none waits.</summary>
    public string newStarterPackId { get; private set; } = "";

    /// <summary>Whether the player is shown the larger amounts of a pack's last minutes.</summary>
    public bool IsPackBetterOfferActive { get; set; }

    /// <summary>Whether a starter pack is on offer; one whose time is over stays until the player lets it go.</summary>
    public bool HasStarterPackActive => currentStarterPackId != "" && PopupIAP.CanShow(currentStarterPackId);

    /// <summary>Whether another starter pack has been picked that the player does not know of.</summary>
    public bool HasNewStarterPackPending => newStarterPackId != "" && PopupIAP.CanShow(newStarterPackId);

    /// <summary>Whether there is a pack that the player can have now.</summary>
    public bool HasAnyPack => HasStarterPackActive || GetActivatedOneTimeOffers().Count > 0;

    /// <summary>Whether screens may lead the player on to packs by themselves.</summary>
    public bool IsAnyPackOfferActive => RemoteConfig.Instance.CanShowStartingOffer && HasAnyPack;

    /// <summary>Negative once the pack's time is over.</summary>
    public int SecondsUntilCurrentPackEnd
    {
        get => DateTimeUtils.GetSecondsBetweenDates(Now, currentStarterPackEnd);
        set => currentStarterPackEnd = Now.AddSeconds(value);
    }

    public StarterPackData? GetStarterPackData(string id) => Array.Find(Shop.starterPacks, pack => pack.id == id);

    public void MarkStarterPackStarted(string id, int secondsToGo)
    {
        currentStarterPackId = id;
        SecondsUntilCurrentPackEnd = secondsToGo;
        Save();
    }

    public void ClearStarterPack()
    {
        newStarterPackId = "";
        MarkStarterPackStarted("", 0);
    }

    /// <summary>Picks the pack that fits the player now; it starts at once, or waits while another one runs.</summary>
    /// <param name="refreshTime">Gives the running pack as much time as the waiting one would have.</param>
    /// <param name="bypassNew">Replaces the running pack at once, be it by itself.</param>
    public void GetNewStarterPack(bool refreshTime, bool bypassNew)
    {
        starterPackPromptCounter = NoPrompt;
        if (ChooseStarterPack() is { } pack)
        {
            if (currentStarterPackId == "" || bypassNew)
            {
                newStarterPackId = "";
                MarkStarterPackStarted(pack.id, pack.time);
            }
            else if (pack.id != currentStarterPackId)
            {
                newStarterPackId = pack.id;
                if (refreshTime)
                {
                    SecondsUntilCurrentPackEnd = pack.time;
                }
            }
        }
        Save();
        Log.Info($"Current packs: {currentStarterPackId} {newStarterPackId}");
    }

    public List<StarterPackData> GetValidStarterPacks(StarterPackData[] allStarterPacks)
    {
        var customer = new StarterPackCustomer(GetBestPlayerCar());
        return [.. allStarterPacks.Where(customer.IsEligibleFor)];
    }

    /// <summary>The highest rated car of the best tier that the player owns cars of.</summary>
    public PlayerCar? GetBestPlayerCar() =>
        Cars.GetPlayerCarsByTier(Cars.GetHighestPlayerCarTier(), includeDelivered: true).MaxBy(car => car.GetRating());

    /// <summary>The waiting pack takes over with the time that the running one had left.</summary>
    public void MarkNewStarterPackShown()
    {
        (currentStarterPackId, newStarterPackId) = (newStarterPackId, "");
        Save();
    }

    /// <summary>Lets a pack wait that fits the player better after a purchase.</summary>
    public void RefreshPack()
    {
        if (HasStarterPackActive && starterPackPromptCounter == NoPrompt)
        {
            GetNewStarterPack(refreshTime: false, bypassNew: false);
        }
    }

    public bool IsCurrentStarterPackUsingCar(string carId) =>
        HasStarterPackActive && GetStarterPackData(currentStarterPackId) is { } pack && pack.HasCar() && pack.carId == carId;

    public void DecrementStarterPackCounter()
    {
        if (starterPackPromptCounter > 0)
        {
            starterPackPromptCounter--;
            Log.Info($"Decrementing counter to: {starterPackPromptCounter}");
            Save();
        }
    }

    public void ResetStarterPackCounter()
    {
        starterPackPromptCounter = NoPrompt;
        Save();
    }

    private void FirstBossRaced()
    {
        if (!firstBossRaced)
        {
            firstBossRaced = true;
            starterPackPromptCounter = MenusUntilStarterPack;
            Save();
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
