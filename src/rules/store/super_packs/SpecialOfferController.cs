using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Sells a set of packs each weekend: from Friday to Sunday, 10:00 UTC, by the network's clock.</summary>
public sealed class SpecialOfferController : MonoSingleton<SpecialOfferController>
{
    private const string FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY = "SpecialOfferFirstLaunchChanged";
    private const string FIRST_TIME_LAUNCH_KEY = "SpecialOfferFirstLaunchFix";
    private const int OpeningHour = 10;
    private const int DaysOpen = 2;
    private const int DaysPerWeek = 7;

    private static readonly PerRun<State> Process = new(() => new State());

    private bool boughtFromPopup;
    private DateTime appStartDate;
    private DateTime offerEndDate;

    /// <summary>The week of the month in which the weekend's Friday lies, from 1; 0 without a connection.</summary>
    private int activeWeek;

    private bool inited;

    /// <summary>Raised when the sale has begun or ended.</summary>
    public static GameEvent SaleChangedEvent { get; } = new();

    /// <summary>Raised with the product and what the player has been given for it.</summary>
    public static GameEvent<string, SuperPackGoods> PackAwardedEvent { get; } = new();

    /// <summary>Whether a pack of the weekend has been looked at since the program started.</summary>
    public static ref bool specialOffersSeen => ref Process.Value.Seen;

    /// <summary>Whether the packs can be shown and bought now.</summary>
    public static bool specialOffersEnabled => Process.Value.Enabled;

    public static SpecialOfferPrefs offerPrefs => Process.Value.Prefs;

    /// <summary>The highest purchases at which the groups of players that see different packs begin.</summary>
    public static float[] Pricepoints => Process.Value.Pricepoints;

    /// <summary>How long the packs can still be bought.</summary>
    public TimeSpan TimeLeft => offerEndDate - Now;

    private DateTime Now => appStartDate.AddSeconds(GameEngine.Clock.RealTime);

    /// <summary>The opening of the weekend that a time lies in, or else of the next one.</summary>
    public static DateTime GetNearestFriday(DateTime entry)
    {
        var daysSinceFriday = (entry.DayOfWeek - DayOfWeek.Friday + DaysPerWeek) % DaysPerWeek;
        var opening = entry.Date.AddDays(-daysSinceFriday).AddHours(OpeningHour);
        return entry < opening.AddDays(DaysOpen) ? opening : opening.AddDays(DaysPerWeek);
    }

    /// <summary>The player's group by the highest purchase, from 0 to 3.</summary>
    public static int GetPricepoint() => Pricepoints.Skip(1).TakeWhile(limit => StoreManager.mostExpensivePurchase >= limit).Count();

    /// <summary>The packs of this weekend; none when the content has no such set.</summary>
    public static SpecialOfferDataSet? GetOfferedSet() => Array.Find(
        GameData.instance.specialOfferDataSets,
        set => set.setID == offerPrefs.OfferSet && set.requiredHighestPricepoint == offerPrefs.OfferPricepoint && set.datas.Length > 0);

    /// <summary>Reports the weekend's packs when they are shown for the first time.</summary>
    public static void ReportShown(bool inPopup)
    {
        if (!offerPrefs.WasSeen)
        {
            Analytics.ReportSuperOfferShow(offerPrefs.OfferSet, offerPrefs.OfferPricepoint + 1, inPopup);
            offerPrefs.WasSeen = true;
        }
    }

    public static bool IsSoldOut(SpecialOfferData data) => offerPrefs.OfferBought[data.offerSubId] >= data.offerRebuyable;

    /// <summary>Begins to sell the packs each weekend, once in a process and anew after a saved game came from the account.</summary>
    public void MenuStarted()
    {
        if (!inited || GameServices.wasStateLoaded)
        {
            RestartCoroutine(OpenEachWeekend);
        }
    }

    /// <summary>Ends the sale, and the shop's page with it.</summary>
    public void Close() => SetEnabled(false);

    /// <summary>Asks the player to pay for a pack, unless it is sold out.</summary>
    public void BuyOffer(SpecialOfferData data, bool wasPopup)
    {
        if (!IsSoldOut(data))
        {
            boughtFromPopup = wasPopup;
            new PurchaseRequest(data.iapTitle).Start();
        }
    }

    /// <summary>Gives the player all that is in a pack, then lets it be shown; false when there is no such pack.</summary>
    /// <param name="isNew">Whether it was just sold; only then it counts for the weekend.</param>
    public bool AwardOffer(string iapTitle, bool isNew)
    {
        var set = GameData.FindSold(data => Array.Find(data.specialOfferDataSets, set => Array.Exists(set.datas, pack => pack.iapTitle == iapTitle)));
        Log.Info($"found data? {set != null}");
        if (set == null)
        {
            return false;
        }
        var data = Array.Find(set.datas, pack => pack.iapTitle == iapTitle)!;
        var goods = SuperPackGoods.Give(data, isNew);
        if (isNew)
        {
            CountSale(set, data, goods);
        }
        PackAwardedEvent.Fire(iapTitle, goods);
        return true;
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Connectivity.WillAskAgain.Add(AskAgain);
    }

    protected override void OnDestroyInternal()
    {
        Connectivity.WillAskAgain.Remove(AskAgain);
        base.OnDestroyInternal();
    }

    private static void SetEnabled(bool isEnabled)
    {
        Process.Value.Enabled = isEnabled;
        SaleChangedEvent.Fire();
    }

    private IEnumerator OpenEachWeekend()
    {
        if (!Connectivity.IsInternetConnected())
        {
            (activeWeek, inited) = (0, true);
            SetEnabled(false);
            yield break;
        }
        if (appStartDate == default)
        {
            yield return StartCoroutine(SetClock());
        }
        if (appStartDate == default)
        {
            Log.Warning("No date from the network, the packs stay off");
            yield break;
        }
        if (activeWeek == 0)
        {
            SetWeekend(Now);
        }
        inited = true;
        while (true)
        {
            yield return Wait.Until(() => Now >= GetNearestFriday(Now));
            if (Now >= offerPrefs.OfferEndDate)
            {
                // Chosen no sooner: a start before the opening may know newer values than a game that was left open.
                SetWeekend(Now);
            }
            Log.Info($"It's time! Active set: {GetActiveOfferSet()}");
            SetEnabled(GetActiveOfferSet() != 0 && offerPrefs.OfferSet != 0);
            yield return Wait.Until(() => Now >= offerEndDate);
            Close();
        }
    }

    private void AskAgain() => StartCoroutine(CorrectClock());

    /// <summary>The program's time stands still while the machine sleeps, and there is none after a start without a network.</summary>
    private IEnumerator CorrectClock()
    {
        yield return StartCoroutine(SetClock());
        if (activeWeek == 0 && appStartDate != default)
        {
            RestartCoroutine(OpenEachWeekend);
        }
    }

    private IEnumerator SetClock()
    {
        var date = new NetworkDate();
        yield return StartCoroutine(date.Fetch());
        if (date.Utc is { } now)
        {
            appStartDate = now.AddSeconds(-GameEngine.Clock.RealTime);
        }
    }

    /// <summary>Goes on with the remembered weekend, or begins a new one when that is over or had no packs when it was chosen.</summary>
    private void SetWeekend(DateTime now)
    {
        var preferences = GameEngine.Preferences;
        var isFirstLaunch = preferences.GetInt(FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY) != 1 || preferences.GetInt(FIRST_TIME_LAUNCH_KEY) == 0;
        var isNew = isFirstLaunch
            || now >= offerPrefs.OfferEndDate
            || offerPrefs.OfferSet == 0
            || DateTimeStore.IsTooFar(offerPrefs.OfferEndDate, now.AddDays(DaysPerWeek));
        var offerStartDate = isNew ? GetNearestFriday(now) : offerPrefs.OfferEndDate.AddDays(-DaysOpen);
        offerEndDate = offerStartDate.AddDays(DaysOpen);
        activeWeek = ((offerStartDate.Day - 1) / DaysPerWeek) + 1;
        if (isNew)
        {
            offerPrefs.Reset(offerEndDate, GetActiveOfferSet(), GetPricepoint());
            specialOffersSeen = false;
            preferences.SetInt(FIRST_TIME_LAUNCH_KEY, 1);
            preferences.SetInt(FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY, 1);
        }
        Log.Info($"active week #{activeWeek} (1-5), from {offerStartDate:u} to {offerEndDate:u}, pricepoint: {GetPricepoint()}");
    }

    private void CountSale(SpecialOfferDataSet set, SpecialOfferData data, SuperPackGoods goods)
    {
        // A late payment may be for a pack of an earlier weekend.
        if (set == GetOfferedSet())
        {
            offerPrefs.CountPurchase(data.offerSubId);
            offerPrefs.ReceivedMainReward |= goods.HasOfferedCar;
        }
        Analytics.ReportSuperOfferBuy(set.setID, (float)data.referencePrice, boughtFromPopup, offerPrefs.OfferPricepoint + 1);
        RefreshPricepoint();
    }

    /// <summary>Offers the packs of a higher group to who has risen into it; the purchase under way does not count yet.</summary>
    private void RefreshPricepoint()
    {
        if (activeWeek > 0 && RemoteConfig.Instance.SpecialOfferControllerPricepointRefresh && offerPrefs.OfferPricepoint < GetPricepoint())
        {
            offerPrefs.Reset(offerPrefs.OfferEndDate, GetActiveOfferSet(), GetPricepoint());
        }
    }

    /// <summary>The set that the operators sell in this week of the month; 0 for none.</summary>
    private int GetActiveOfferSet() => activeWeek > 0 ? RemoteConfig.Instance.offerSetActiveByWeek.ElementAtOrDefault(activeWeek - 1) : 0;

    private sealed class State
    {
        public bool Seen;
        public bool Enabled;

        public SpecialOfferPrefs Prefs { get; } = SpecialOfferPrefs.Load();

        public float[] Pricepoints { get; } = [0, 1, 18, 32];
    }
}
