using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

/// <summary>Sells a set of packs each weekend: from Friday to Sunday, 10:00 UTC, by the network's clock.</summary>
public sealed partial class SpecialOfferController : MonoSingleton<SpecialOfferController>
{
    private const string FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY = "SpecialOfferFirstLaunchChanged";
    private const string FIRST_TIME_LAUNCH_KEY = "SpecialOfferFirstLaunchFix";
    private const int OpeningHour = 10;
    private const int DaysOpen = 2;
    private const int DaysPerWeek = 7;

    private static readonly PerRun<State> Process = new(() => new State());

    private DateTime appStartDate;
    private DateTime offerStartDate;
    private DateTime offerEndDate;

    /// <summary>The week of the month in which the weekend's Friday lies, from 1; 0 without a connection.</summary>
    private int activeWeek;

    private bool inited;

    /// <summary>Whether a pack has been looked at since the program started.</summary>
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

    /// <summary>Finds out, once in a process and again after a saved game came from the account, when the packs are sold.</summary>
    public void MenuStarted()
    {
        if (!inited || GameServices.wasStateLoaded)
        {
            RestartCoroutine(Open);
        }
    }

    /// <summary>Ends the sale, and the shop's page with it.</summary>
    public void Close() => SetEnabled(false);

    protected override void Init() => SetParent(PersistentAnchor.Get());

    private static void SetEnabled(bool isEnabled)
    {
        Process.Value.Enabled = isEnabled;
        MenuControl.instance?.shopPane?.RefreshSpecialOffers();
    }

    private IEnumerator Open()
    {
        if (!Connectivity.IsInternetConnected())
        {
            (activeWeek, inited) = (0, true);
            SetEnabled(false);
            yield break;
        }
        if (appStartDate == default)
        {
            var date = new NetworkDate();
            yield return StartCoroutine(date.Fetch());
            if (date.Utc is not { } now)
            {
                Log.Warning("No date from the network, the packs stay off");
                yield break;
            }
            appStartDate = now.AddSeconds(-GameEngine.Clock.RealTime);
            SetWeekend(now);
        }
        inited = true;
        yield return Wait.Until(() => Now >= offerStartDate);
        Log.Info($"It's time! Active set: {GetActiveOfferSet()}");
        SetEnabled(GetActiveOfferSet() != 0 && offerPrefs.OfferSet != 0);
        yield return Wait.Until(() => Now >= offerEndDate);
        Close();
    }

    /// <summary>Goes on with the remembered weekend, or begins a new one when that is over.</summary>
    private void SetWeekend(DateTime now)
    {
        var preferences = GameEngine.Preferences;
        var isFirstLaunch = preferences.GetInt(FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY) != 1 || preferences.GetInt(FIRST_TIME_LAUNCH_KEY) == 0;
        var isNew = isFirstLaunch || now >= offerPrefs.OfferEndDate;
        offerStartDate = isNew ? GetNearestFriday(now) : offerPrefs.OfferEndDate.AddDays(-DaysOpen);
        offerEndDate = offerStartDate.AddDays(DaysOpen);
        activeWeek = ((offerStartDate.Day - 1) / DaysPerWeek) + 1;
        if (isNew)
        {
            offerPrefs.Reset(offerEndDate, GetActiveOfferSet(), GetPricepoint());
            preferences.SetInt(FIRST_TIME_LAUNCH_KEY, 1);
            preferences.SetInt(FIRST_TIME_LAUCH_ALREADY_CHANGED_KEY, 1);
            preferences.Flush();
        }
        Log.Info($"active week #{activeWeek} (1-5), from {offerStartDate:u} to {offerEndDate:u}, pricepoint: {GetPricepoint()}");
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
