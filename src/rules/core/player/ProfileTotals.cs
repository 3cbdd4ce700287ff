/*
 * Holds a profile's running totals and best times in memory and turns them into one line of text
 * and back. ProfileData changes the fields directly, stores what ToText returns and, when loading,
 * hands the stored text to ReadText on a fresh instance. Both methods must agree on the key names,
 * since values are found by key and not by position.
 */
using System.Globalization;

namespace VortaRun.Rules;

/// <summary>The numbers of a profile and their saved form.</summary>
internal sealed class ProfileTotals
{
    private const char SaveSeparator = ';';

    /// <summary>
    /// These are fields rather than properties because ProfileData passes the long totals by ref to
    /// its adding methods.
    /// </summary>
    public float Distance;
    public long Cash;
    public long Premium;
    public long UsedFuel;
    public long EarlyShifts;
    public long PerfectShifts;
    public long LateShifts;
    public long UsedBoosts;
    public long CarCash;
    public long CarPremium;
    public long CarVersus;
    public long UpgradeCash;
    public long UpgradePremium;

    public BestTimePair BestTime { get; private set; } = new();

    public BestTimePair[] TierBestTimes { get; private set; } = CreateTierTimes();

    public void InitTierTimes() => TierBestTimes = CreateTierTimes();

    /// <summary>Keys and values in turn.</summary>
    public string ToText()
    {
        List<string> pieces =
        [
            "version", "1",
            "totalDist", Distance.ToString("G7", CultureInfo.InvariantCulture),
            "totalCash", $"{Cash}",
            "totalPremium", $"{Premium}",
            "bestOverall", BestTime.ToSaveString(),
        ];
        for (var tier = 1; tier <= RaceTier.Count; tier++)
        {
            // Tiers count from 1 in the keys but from 0 in the array: tierBest1 holds element 0.
            pieces.AddRange([$"tierBest{tier}", TierBestTimes[tier - 1].ToSaveString()]);
        }

        pieces.AddRange(
        [
            "totalFuel", $"{UsedFuel}",
            "totalEarly", $"{EarlyShifts}",
            "totalPerfects", $"{PerfectShifts}",
            "totalLates", $"{LateShifts}",
            "totalBoosts", $"{UsedBoosts}",
            "totalCarCash", $"{CarCash}",
            "totalCarPremium", $"{CarPremium}",
            "totalCarVersus", $"{CarVersus}",
            "totalUpgradeCash", $"{UpgradeCash}",
            "totalUpgradePremium", $"{UpgradePremium}",
        ]);
        return string.Join(SaveSeparator, pieces);
    }

    /// <summary>Takes over the values of a saved text up to the first that is missing or damaged, which it reports.</summary>
    public void ReadText(string text)
    {
        Dictionary<string, string> values = Helper.ParseStringToDictionary(text, SaveSeparator);
        // From here to the tier times each key is required: a missing one throws, and what was
        // read before it stays set.
        Distance = float.Parse(values["totalDist"], CultureInfo.InvariantCulture);
        Cash = Parse(values["totalCash"]);
        Premium = Parse(values["totalPremium"]);
        BestTime = new BestTimePair(values["bestOverall"]);
        // The whole array is built before it is assigned, so one bad tier leaves the previous
        // times in place.
        TierBestTimes = [.. Enumerable.Range(1, RaceTier.Count).Select(tier => new BestTimePair(values[$"tierBest{tier}"]))];

        // Older profiles lack the rest.
        Read("totalFuel", ref UsedFuel);
        Read("totalEarly", ref EarlyShifts);
        Read("totalPerfects", ref PerfectShifts);
        Read("totalLates", ref LateShifts);
        Read("totalBoosts", ref UsedBoosts);
        Read("totalCarCash", ref CarCash);
        Read("totalCarPremium", ref CarPremium);
        Read("totalCarVersus", ref CarVersus);
        Read("totalUpgradeCash", ref UpgradeCash);
        Read("totalUpgradePremium", ref UpgradePremium);

        void Read(string key, ref long total)
        {
            // A missing key leaves the total as it was, but a value that is no number still
            // throws.
            if (values.TryGetValue(key, out var value))
            {
                total = Parse(value);
            }
        }
    }

    private static long Parse(string value) => long.Parse(value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Each tier gets a pair of its own; a shared one would spread a best time to all tiers.
    /// </summary>
    private static BestTimePair[] CreateTierTimes() => [.. Enumerable.Range(0, RaceTier.Count).Select(_ => new BestTimePair())];
}
