/*
 * Has careers played on the loaded data and turns what falls short into problems of the "boss"
 * sheet. Hands that can't beat or get through a tier give errors; too many races or too wide gaps
 * give warnings. Run is an iterator, so the trials start only when its result is enumerated.
 */
using VortaRun.Authoring.Generators;
using VortaRun.Rules;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks that ordinary hands come as far as skilled ones, and that these still have to race for it.</summary>
internal static class CareerCheck
{
    /// <summary>
    /// If skilled hands need 200 races, ordinary ones may need 300; 301 brings the warning.
    /// </summary>
    private const double MostRacesBesideSkilled = 1.5;

    /// <summary>Half of a skilled player's races end closer than this, in milliseconds.</summary>
    private const int CloseFinish = 300;

    public static IEnumerable<ContentProblem> Run(GameData data)
    {
        var careers = CareerTrial.RunAll(data);
        foreach (var career in careers)
        {
            var hands = career.Hands.Name;
            // A lead of exactly 0 counts as not beating them.
            foreach (var tier in data.raceTiers.Where(tier => career.GetFinalLead(tier) <= 0))
            {
                yield return new ContentProblem(
                    "boss", 0, "target_time", $"{hands} hands cannot beat the last rivals of tier {tier.tier}, however long they save");
            }
            // A career that got through 3 of 5 tiers is told to be stuck in tier 4.
            if (career.RacesPerTier.Count < data.raceTiers.Length)
            {
                yield return new ContentProblem(
                    "boss", 0, "target_time", $"{hands} hands do not get through tier {career.RacesPerTier.Count + 1}");
            }
        }

        var skilled = Array.Find(careers, career => career.Hands == Hands.Skilled)!;
        var ordinary = Array.Find(careers, career => career.Hands == Hands.Ordinary)!;
        if (ordinary.Races > skilled.Races * MostRacesBesideSkilled)
        {
            yield return Warn($"ordinary hands need {ordinary.Races} races for the career, skilled ones only {skilled.Races}");
        }
        if (skilled.UsualGap > CloseFinish)
        {
            yield return Warn($"skilled hands are {skilled.UsualGap} ms from their rivals in every second race, which is no race");
        }

        static ContentProblem Warn(string text) => new("boss", 0, "target_time", text) { IsWarning = true };
    }
}
