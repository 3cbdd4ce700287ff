using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A race in one line: how far, how hard, and what it pays.</summary>
public sealed class RaceInfoDisplayGroup : Component
{
    private const float NarrowAspect = 1.3333334f;

    public required Picture distancePic { get; init; }

    public required LocalizedLabel distanceDisplay { get; init; }

    public required Picture difficultyPic { get; init; }

    public required LocalizedLabel difficultyDisplay { get; init; }

    public required Label cashRewardDisplay { get; init; }

    public required Label premiumRewardDisplay { get; init; }

    public required Element distanceGroup { get; init; }

    public required Element difficultyGroup { get; init; }

    public required Element cashRewardGroup { get; init; }

    public required Element premiumRewardGroup { get; init; }

    /// <summary>The ends of a row of four on a narrow screen; wider ones give it more room.</summary>
    public float withPremiumStartX { get; init; } = -117.8083f;

    public float withPremiumEndX { get; init; } = 115.037f;

    /// <summary>The ends of a row of three.</summary>
    public float withoutPremiumStartX { get; init; } = -117.8083f;

    public float withoutPremiumEndX { get; init; } = 115.037f;

    public static RaceInfoDisplayGroup Create() => RaceInfoRow.Create();

    public static string GetDifficultyId(RaceDifficulty difficulty) => difficulty switch
    {
        RaceDifficulty.Challenging => "difficulty_medium",
        RaceDifficulty.Difficult => "difficulty_hard",
        RaceDifficulty.Impossible => "difficulty_impossible",
        _ => "difficulty_easy",
    };

    /// <summary>Shows a race as hard as it would be now, in the player's current car or in the one that the race lends.</summary>
    public void SetInfo(RaceData race) => SetInfo(race, GetDifficulty(race, RaceStart.ChooseCar(race)));

    /// <summary>Shows a race that is about to begin; the mechanic's boost has already gone into its car.</summary>
    public void SetInfo(Race race) => SetInfo(race.raceData, GetDifficulty(race.raceData, race.playerCarParams));

    public void SetInfo(RaceData race, RaceDifficulty difficulty)
    {
        var color = Palette.Difficulty((int)difficulty);
        distancePic.Sprite = MenuSprites.Instance.GetDistanceSprite(race.distance);
        distanceDisplay.Refresh(race.distance == RaceDistance.Quarter ? "ui_quarter_mile" : "ui_half_mile");
        difficultyPic.Sprite = MenuSprites.Instance.GetDifficultySprite(difficulty);
        difficultyDisplay.Refresh(GetDifficultyId(difficulty));
        ShowDifficultyIn(color);

        var reward = race.GetWinReward();
        cashRewardDisplay.Text = FormatHelper.FormatAmount(reward.Cash);
        premiumRewardDisplay.Text = FormatHelper.FormatAmount(reward.PremiumCurrency);
        cashRewardGroup.Object.SetActive(reward.Cash > 0);
        premiumRewardGroup.Object.SetActive(reward.PremiumCurrency > 0);
        DistributeGroups();
    }

    /// <summary>Shows something else in place of a difficulty that nobody can know.</summary>
    public void SetUnknownDifficultyPic(Sprite sprite)
    {
        Log.Info("Setting unknown difficulty sprite...");
        difficultyPic.Sprite = sprite;
    }

    public void SetUnknownDifficultyText()
    {
        Log.Info("Setting unknown difficulty text...");
        difficultyDisplay.RefreshExplicit("???");
        ShowDifficultyIn(Palette.Headlight);
    }

    /// <summary>How hard a race is doesn't matter to a car that may not enter.</summary>
    public void ShowWrongCar()
    {
        difficultyDisplay.Refresh("popup_car_invalid_label");
        ShowDifficultyIn(Palette.Stop);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    private static RaceDifficulty GetDifficulty(RaceData race, CarParams? car) => race.Variant switch
    {
        RaceVariant.Tutorial or RaceVariant.Minigame => RaceDifficulty.Easy,
        RaceVariant.Daily => RaceDifficulty.Challenging,
        _ => car == null ? RaceDifficulty.Easy : RaceChances.GetDifficulty(race, car),
    };

    private void ShowDifficultyIn(Color color) => difficultyPic.Color = difficultyDisplay.GetComponent<Label>()!.Color = color;

    private void DistributeGroups()
    {
        if (cashRewardGroup.Object.IsActive && premiumRewardGroup.Object.IsActive)
        {
            var widening = ((Screen.Aspect / NarrowAspect) + 1) / 2;
            Distribute(withPremiumStartX * widening, withPremiumEndX * widening, [distanceGroup, difficultyGroup, cashRewardGroup, premiumRewardGroup]);
        }
        else
        {
            Distribute(withoutPremiumStartX, withoutPremiumEndX, [distanceGroup, difficultyGroup, cashRewardGroup]);
            premiumRewardGroup.Offset = cashRewardGroup.Offset;
        }
    }

    private static void Distribute(float start, float end, ReadOnlySpan<Element> groups)
    {
        for (var i = 0; i < groups.Length; i++)
        {
            groups[i].Offset = new Vector2(start + ((end - start) * i / (groups.Length - 1)), 0);
            groups[i].Invalidate();
        }
    }
}
