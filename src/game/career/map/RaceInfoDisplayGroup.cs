/*
 * Shows the distance, difficulty and rewards of a race in a row of pictures and labels. Create
 * builds the row and attaches this component to it; pictures and texts are empty until SetInfo
 * fills them. SetInfo with a race alone works out the difficulty from the current car, while the
 * other overload takes it from the caller.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.Game.Career;

/// <summary>A race in one line: how far, how hard, and what it pays.</summary>
public sealed class RaceInfoDisplayGroup : Component
{
    /// <summary>
    /// Goes into the reward of a Zone race while a subscription is active; other variants are shown
    /// without it.
    /// </summary>
    private const float SubscriberBonus = 1.3f;

    public required Picture distancePic { get; init; }

    public required Picture difficultyPic { get; init; }

    public required Label difficultyDisplay { get; init; }

    public required Label cashRewardDisplay { get; init; }

    public required Label premiumRewardDisplay { get; init; }

    public required Element cashRewardGroup { get; init; }

    public required Element premiumRewardGroup { get; init; }

    public static RaceInfoDisplayGroup Create()
    {
        var (distance, difficulty) = (Ui.Picture(null, 44, 44), Ui.Picture(null, 34, 34));
        var (word, cash, premium) = (Value(Palette.Headlight), Value(Palette.Cash), Value(Palette.Gold));
        var cashGroup = Ui.Row(8, Ui.Icon("cash", 34, Palette.Cash), cash);
        var premiumGroup = Ui.Row(8, Ui.Icon("gold", 34, Palette.Gold), premium);
        return Ui.Row(40, distance, Ui.Row(8, difficulty, word), cashGroup, premiumGroup).Object.AddComponent(new RaceInfoDisplayGroup
        {
            distancePic = distance,
            difficultyPic = difficulty,
            difficultyDisplay = word,
            cashRewardDisplay = cash,
            premiumRewardDisplay = premium,
            cashRewardGroup = cashGroup,
            premiumRewardGroup = premiumGroup,
        });
    }

    /// <summary>
    /// Gives the text key of a difficulty. Challenging reads as medium, and a value without a case
    /// of its own falls through to easy.
    /// </summary>
    public static string GetDifficultyId(RaceDifficulty difficulty) => difficulty switch
    {
        RaceDifficulty.Challenging => "difficulty_medium",
        RaceDifficulty.Difficult => "difficulty_hard",
        RaceDifficulty.Impossible => "difficulty_impossible",
        _ => "difficulty_easy",
    };

    /// <summary>Shows a race as hard as it is for the player's current car.</summary>
    public void SetInfo(RaceData race) => SetInfo(race, GetDifficulty(race));

    public void SetInfo(RaceData race, RaceDifficulty difficulty)
    {
        var reward = race.winReward;
        if (race.Variant == RaceVariant.Zone && PlayerData.isSubscriptionActive)
        {
            reward.MultiplyReward(SubscriberBonus);
        }
        distancePic.Sprite = MenuSprites.Instance.GetDistanceSprite(race.distance);
        difficultyPic.Sprite = MenuSprites.Instance.GetDifficultySprite(difficulty);
        // The palette is asked by the number behind the enum value, so reordering RaceDifficulty
        // would change the colours.
        difficultyPic.Color = Palette.Difficulty((int)difficulty);
        difficultyDisplay.Localized(GetDifficultyId(difficulty));
        cashRewardDisplay.Text = FormatHelper.FormatAmount(reward.Cash);
        premiumRewardDisplay.Text = FormatHelper.FormatAmount(reward.PremiumCurrency);
        // An amount of zero hides the icon along with the figure, so a race that pays in one
        // currency shows one group.
        cashRewardGroup.Object.SetActive(reward.Cash > 0);
        premiumRewardGroup.Object.SetActive(reward.PremiumCurrency > 0);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    private static Label Value(Color color) => Ui.Text("", TextStyles.Head.In(color));

    /// <summary>
    /// The order of the cases matters. Without a current car there is no time to compare, so even a
    /// daily race counts as easy; with a car, a daily race is Challenging however fast the car is.
    /// Otherwise the car's simulated quarter time is weighed against the target time of the race.
    /// </summary>
    private static RaceDifficulty GetDifficulty(RaceData race) =>
        race.Variant is RaceVariant.Minigame || CarManager.Instance.CurrentPlayerCar is not { } car ? RaceDifficulty.Easy
        : race.Variant is RaceVariant.Daily ? RaceDifficulty.Challenging
        : RaceManager.Instance.CalcRelativeDifficultyByTime(race.Tier, race.targetTime, car.GetSimdQuarterTime());
}
