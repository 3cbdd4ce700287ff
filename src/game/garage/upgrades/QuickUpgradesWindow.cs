using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lets the player take levels off the car for a race that allows only a certain rating; afterwards they are back.</summary>
public sealed class QuickUpgradesWindow : Window, IEscapeBackable
{
    private static readonly string[] DifficultyIds = ["difficulty_easy", "difficulty_medium", "difficulty_hard", "difficulty_impossible"];

    public required StatDisplayGroup statGroup;

    /// <summary>For each kind its levels from stock to the highest.</summary>
    public required Dictionary<UpgradeType, QuickUpgradesWindowItem[]> items;

    public required Label requirementDisplay;
    public required ToggleMenuButton raceButton;
    public required TMProLocalizedLabel difficultyDisplay;
    public required Picture difficultyPic;

    /// <summary>The time to beat in milliseconds, and the tier of the race.</summary>
    public (int Time, int Tier) target { get; private set; }

    /// <summary>The highest rating that the race allows.</summary>
    public int reqRating { get; private set; }

    private static CarManager Cars => CarManager.Instance;

    public void SetTargetTime(int targetTime, int tier) => target = (targetTime, tier);

    public void SetReqRating(int rating)
    {
        reqRating = rating;
        requirementDisplay.Text = $"{rating}";
        if (IsActive())
        {
            Refresh();
        }
    }

    public override void Show()
    {
        base.Show();
        Cars.Deliveries.suppressAutomaticFitting = true;
        Cars.Tuning.RecordPreRaceUpgrades();
        Refresh();
    }

    public override void Hide()
    {
        base.Hide();
        Cars.Tuning.RestorePreRaceUpgrades();
    }

    public void EscapeButtonAction() => Hide();

    public void RaceAction() => MenuControl.instance?.GoRace();

    public void ItemClicked(UpgradeType type, int level)
    {
        Cars.CurrentPlayerCar?.SetUsedUpgradeStage(type, level);
        Refresh();
    }

    public QuickUpgradesWindowItem GetItem(UpgradeType type, int level) => items[type][level];

    /// <summary>The race itself leaves this way too, so that nothing stays suppressed behind it.</summary>
    protected override void OnDisabled()
    {
        Cars.Deliveries.suppressAutomaticFitting = false;
    }

    private void Refresh()
    {
        if (Cars.CurrentPlayerCar is not { } car)
        {
            return;
        }
        foreach (var (type, levels) in items)
        {
            for (var level = 0; level < levels.Length; level++)
            {
                levels[level].Show(level <= car.GetUpgradeLevel(type), isFitted: level == car.GetUsedUpgradeStage(type));
            }
        }
        // Such races don't count sub parts.
        var parameters = car.GetParams(withSubParts: false, isBoss: false);
        statGroup.SetBoundsForTier(car.Data.tier);
        statGroup.Set(parameters.Stats);
        statGroup.SetRating(parameters.Rating);
        ShowDifficulty(RaceManager.Instance.CalcRelativeDifficultyByTime(target.Tier, target.Time, parameters.GetSimTime()));
        var isAllowed = reqRating >= parameters.Rating;
        requirementDisplay.Color = isAllowed ? Palette.Fine : Palette.Stop;
        raceButton.Set(active: true, buttonEnabled: isAllowed);
    }

    private void ShowDifficulty(RaceDifficulty difficulty)
    {
        difficultyPic.Sprite = MenuSprites.Instance.GetDifficultySprite(difficulty);
        difficultyPic.Color = Palette.Difficulty((int)difficulty);
        difficultyDisplay.Refresh(DifficultyIds[Math.Clamp((int)difficulty, 0, DifficultyIds.Length - 1)]);
    }
}
