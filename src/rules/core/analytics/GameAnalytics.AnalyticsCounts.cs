namespace VortaRun.Rules;

public static partial class GameAnalytics
{
    /// <summary>Counters that are kept with the saved game and travel as values of events.</summary>
    public sealed class AnalyticsCounts
    {
        /// <summary>Visits to the shop that ended without a page being opened, since one last was.</summary>
        public int mainShopEntryCount;

        /// <summary>Openings of a shop page since something was last bought there; so are the next three.</summary>
        public int cashShopEntryCount;
        public int premiumShopEntryCount;
        public int versusShopEntryCount;
        public int lootboxShopEntryCount;

        /// <summary>Visits to the paint shop since a decal was last bought.</summary>
        public int customizeEntryCount;

        /// <summary>How many of the first uses of fuel were reported.</summary>
        public int currentFuelAnaltics;

        public int sessionCount;

        /// <summary>The highest day of play that was reported, from 1.</summary>
        public int daysInGameCount;

        public int liveOpsScreenEnterCount;
        public int liveOpsFinishedCount;
        public int specialOfferShopEntryCount;

        /// <summary>Part of the saved form; nothing counts it any more.</summary>
        public int freeGoldShopEntryCount;
    }
}
