using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What happened since the program started; only the number of starts is kept.</summary>
public static class GameSessionInfo
{
    private const string PrefsKey = "SessionCount";
    private const int RememberedRaces = 10;

    private static readonly PerRun<Facts> Session = new(() => new Facts());

    /// <summary>How often the program was started on this device, this time included.</summary>
    public static ref int sessionNumber => ref Session.Value.SessionNumber;

    public static ref int askedAboutLowFuel => ref Session.Value.AskedAboutLowFuel;

    /// <summary>Races since the player was last asked about little fuel.</summary>
    public static ref int lowFuelAskRaceCounter => ref Session.Value.LowFuelAskRaceCounter;

    /// <summary>How often the race lost last was lost in a row.</summary>
    public static int timesLostLastRace => Session.Value.TimesLostLastRace;

    public static ref bool isViewingPromotion => ref Session.Value.IsViewingPromotion;

    public static int winCount => Session.Value.Wins;

    public static int totalWinCount => Session.Value.Wins;

    public static int totalLoseCount => Session.Value.Losses;

    /// <summary>Races whose results were shown.</summary>
    public static ref int totalGameCount => ref Session.Value.TotalGameCount;

    /// <summary>Wins less losses; never below zero.</summary>
    public static int gameBalance => Session.Value.Balance;

    public static int gamesWonInRow => Session.Value.WonInRow;

    public static int gamesLostInRow => Session.Value.LostInRow;

    public static ref int resultsOfferShownTimes => ref Session.Value.ResultsOfferShownTimes;

    public static ref int resultsOfferClicks => ref Session.Value.ResultsOfferClicks;

    public static ref bool resultsOfferIAPClicked => ref Session.Value.ResultsOfferIapClicked;

    /// <summary>Whether the player opened the starter pack from the main screen.</summary>
    public static ref bool manuallyEnteredIntoStarter => ref Session.Value.ManuallyEnteredIntoStarter;

    /// <summary>The tier that the race map showed last.</summary>
    public static ref int? lastChosenTier => ref Session.Value.LastChosenTier;

    /// <summary>Whether the player has been offered something since the last race without asking for it.</summary>
    public static ref bool isOfferMade => ref Session.Value.IsOfferMade;

    public static ref int iapsBought => ref Session.Value.IapsBought;

    public static ref int mainPaneShowCount => ref Session.Value.MainPaneShowCount;

    public static ref bool wasVersionChecked => ref Session.Value.WasVersionChecked;

    public static void Init()
    {
        sessionNumber = GameEngine.Preferences.GetInt(PrefsKey) + 1;
        GameEngine.Preferences.SetInt(PrefsKey, sessionNumber);
    }

    public static bool IsFirst() => sessionNumber == 1;

    /// <summary>Counts a race. One that was left before its line counts as lost, but is no sign of bad luck.</summary>
    public static void RaceCompleted(RaceData raceData, bool playerWon, bool isForfeited = false)
    {
        Facts facts = Session.Value;
        facts.LowFuelAskRaceCounter++;
        facts.IsOfferMade = false;
        facts.LastRaces.Insert(0, playerWon);
        if (facts.LastRaces.Count > RememberedRaces)
        {
            facts.LastRaces.RemoveAt(RememberedRaces);
        }

        if (playerWon)
        {
            RaceWon(facts);
        }
        else
        {
            RaceLost(facts, raceData, isForfeited);
        }
    }

    public static bool IsLastRaceWon() => Session.Value.LastRaces.FirstOrDefault();

    /// <summary>The wins among the last races; nothing when there were fewer races.</summary>
    public static int? GetWonRaceCountIn(int itemCount)
    {
        List<bool> races = Session.Value.LastRaces;
        return races.Count < itemCount ? null : races.Take(itemCount).Count(isWon => isWon);
    }

    public static void ResetLostRaces()
    {
        Session.Value.LastLostRace = null;
        Session.Value.TimesLostLastRace = 0;
    }

    private static void RaceWon(Facts facts)
    {
        facts.Wins++;
        facts.WonInRow++;
        facts.LostInRow = 0;
        facts.Balance++;
        ResetLostRaces();
    }

    private static void RaceLost(Facts facts, RaceData race, bool isForfeited)
    {
        facts.Losses++;
        facts.WonInRow = 0;
        facts.Balance = Math.Max(0, facts.Balance - 1);
        if (isForfeited)
        {
            return;
        }
        facts.LostInRow++;
        facts.TimesLostLastRace = race.IsSameAs(facts.LastLostRace) ? facts.TimesLostLastRace + 1 : 1;
        facts.LastLostRace = race;
    }

    private sealed class Facts
    {
        /// <summary>The outcomes of the last races, the newest first.</summary>
        public readonly List<bool> LastRaces = [];

        public int SessionNumber;
        public int AskedAboutLowFuel;
        public int LowFuelAskRaceCounter = 1;
        public RaceData? LastLostRace;
        public int TimesLostLastRace;
        public bool IsViewingPromotion;
        public int Wins;
        public int Losses;
        public int TotalGameCount;
        public int Balance;
        public int WonInRow;
        public int LostInRow;
        public int ResultsOfferShownTimes;
        public int ResultsOfferClicks;
        public bool ResultsOfferIapClicked;
        public bool ManuallyEnteredIntoStarter;
        public int? LastChosenTier;
        public bool IsOfferMade;
        public int IapsBought;
        public int MainPaneShowCount;
        public bool WasVersionChecked;
    }
}
