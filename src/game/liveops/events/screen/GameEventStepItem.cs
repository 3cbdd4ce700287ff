/*
 * Shows one race of an event as a tile with its number, its prize and a foot that offers what can
 * be done now. Create builds the parts and wires the buttons, then Set fills the tile and has to
 * run before a button is pressed, since both handlers need the race. Set works out the state from
 * the event's score and hands over to CreateRewardPic and ShowPerfectShifts. A claim goes to the
 * GameEventDetails given at creation, while a restart passes a currency check and a popup before
 * the menu starts the race.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One race of a live event: what it pays, and whether that waits, was claimed or is still to be won.</summary>
public sealed class GameEventStepItem : RewardTile
{
    public const float TileWidth = 176;

    private const float PictureSize = 96;
    private const float FootHeight = 54;
    private const float ClaimedAlpha = 0.5f;

    private readonly GameEventDetails control;
    /// <summary>
    /// The reward that is pictured now, kept so that CreateRewardPic can tell whether there is
    /// anything to redraw. It is null until the first Set.
    /// </summary>
    private GameEventReward? reward;

    private GameEventStepItem(GameEventDetails control) => this.control = control;

    public required Label stepDisplay { get; init; }

    /// <summary>The best count of perfect shifts, and how many the race asks for.</summary>
    public required Label perfectShifts { get; init; }

    public required Pile rewardSlot { get; init; }

    public required Label rewardInfoDisplay { get; init; }

    public required ButtonElement button { get; init; }

    public required ButtonElement restartButton { get; init; }

    public required Picture checkmark { get; init; }

    public EventRaceData? race { get; private set; }

    public static GameEventStepItem Create(GameEventDetails control)
    {
        var (step, shifts) = (Ui.Text("", TextStyles.Won.Sized(30)), Ui.Text("", TextStyles.Head.Sized(24)));
        var slot = Ui.Over().Sized(Length.Fill, Length.Fill);
        var words = Ui.Text("", TextStyles.Head.Sized(26).Centered().Cut()).Wide(Length.Fill);
        var claim = Ui.Button(ButtonColor.Green, "").Saying("ui_claim").Sized(Length.Fill, FootHeight);
        var restart = Ui.Button(ButtonColor.Grey, "", "restart").Priced(CurrencyType.Premium, PerfectShiftsGoal.RestartPrice).Sized(Length.Fill, FootHeight);
        var check = Ui.Icon("check", 40, Palette.Fine);
        var tile = new SceneObject("step").AddComponent(new GameEventStepItem(control)
        {
            stepDisplay = step,
            perfectShifts = shifts,
            rewardSlot = slot,
            rewardInfoDisplay = words,
            button = claim,
            restartButton = restart,
            checkmark = check,
            Width = TileWidth,
            Height = Length.Fill,
        });
        // The claim button, the restart button and the check lie over one another in the foot,
        // which works because Set activates at most one of them.
        tile.Fill(Ui.Column(
            4,
            Ui.Over(step.At(UI.Anchor.Left), shifts.At(UI.Anchor.Right)).Sized(Length.Fill, 34),
            slot,
            words,
            Ui.Over(claim, restart, check).Sized(Length.Fill, FootHeight)).Padded(new Insets(12, 8, 12, 10)).Sized(Length.Fill, Length.Fill));
        // The buttons are wired only here because their handlers are methods of the tile, which
        // needs the buttons for its own creation.
        claim.Calls(tile.ButtonAction);
        restart.Calls(tile.ShowRestartRacePopup);
        return tile;
    }

    public void Set(EventRaceData race, ActiveGameEvent gameEvent, int raceSetId)
    {
        this.race = race;
        // Steps count from 0, so the score is also the step of the next race. With a score of 3,
        // steps 0 to 2 are won, and step 3 is the current one, shown as "4" in the accent colour.
        var won = gameEvent.GetMainScore(raceSetId);
        var canClaim = gameEvent.CanClaimReward(raceSetId, race.step);
        // A won race whose reward can no longer be claimed counts as claimed. This excludes
        // canClaim, so the claim button never shares the foot with the restart button or the
        // check.
        var isClaimed = race.step < won && !canClaim;
        var canRestart = isClaimed && gameEvent.CanRepeatRaces;
        // The fuel cost marks the special races: a race that costs 1 looks plain, one that costs 2
        // gets the milestone look.
        var isMilestone = race.fuelCost > 1;
        CreateRewardPic(race.eventReward);
        SetUnderlay(race.step == won, isMilestone);
        stepDisplay.Text = $"{race.step + 1}";
        stepDisplay.Color = race.step == won ? Palette.Act : Palette.Headlight;
        button.Object.SetActive(canClaim);
        restartButton.Object.SetActive(canRestart);
        checkmark.Object.SetActive(isClaimed && !canRestart);
        rewardSlot.Fade(isClaimed ? ClaimedAlpha : 1);
        // An event without a goal has no perfect shifts to count, so the label is hidden and its
        // old text does not matter.
        perfectShifts.Object.SetActive(gameEvent.Goal != null);
        if (gameEvent.Goal != null)
        {
            ShowPerfectShifts(gameEvent.Goal.GetPerfectShiftsInRacesInStep(race.step), race.perfectShiftsNeeded);
        }
    }

    public void PlayClaimedAnim()
    {
        // The check is inactive when the race can be restarted or is not claimed, and then there
        // is nothing to stamp.
        if (checkmark.Object.IsActive)
        {
            checkmark.Stamp();
        }
    }

    protected override void OnFrame()
    {
        if (glow.Object.IsActive)
        {
            // The sine runs from -1 to 1, so the alpha swings between 0.5 and 1 and the glow never
            // goes out.
            glow.Color = Color.White.WithAlpha((MathF.Sin((float)GameEngine.Time.Now) * 0.25f) + 0.75f);
        }
    }

    private void ButtonAction() => control.ClaimReward(race!.step);

    private void ShowRestartRacePopup()
    {
        // The balance is checked before the question is asked, so a player who is short of premium
        // currency sees the popup about missing funds instead. RestartRace runs only when the
        // restart popup calls it back.
        if (PlayerData.CanSpendCurrency(CurrencyType.Premium, PerfectShiftsGoal.RestartPrice))
        {
            PopupManager.CreateRestartEventRaceForGoldPopup(null, RestartRace);
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, onExit: null);
        }
    }

    private void RestartRace() => MenuControl.instance!.GoRace(PerfectShiftsGoal.RestartRace(race!));

    private void ShowPerfectShifts(int best, int needed)
    {
        // A best below 0 is shown as 0 but keeps the soft colour, which sets it apart from a real
        // 0. With 10 needed, -1 gives a soft "0 / 10", 7 the worse colour, and 10 already the
        // better one.
        perfectShifts.Text = $"{Math.Max(best, 0)} / {needed}";
        perfectShifts.Color = best < 0 ? Palette.Soft : best < needed ? Palette.WorseText : Palette.BetterText;
    }

    private void CreateRewardPic(GameEventReward shown)
    {
        // Set may run often with the same reward, and the picture is rebuilt only when the reward
        // differs.
        if (shown == reward)
        {
            return;
        }
        reward = shown;
        // The old picture has to go first, or the new one would be added on top of it.
        rewardSlot.Clear();
        var prize = shown.ToPrize();
        rewardSlot.Add(PrizePicture.Of(prize, PictureSize));
        rewardInfoDisplay.Text = PrizeText.Of(prize);
        rewardInfoDisplay.Color = prize is LootboxPrize ? Palette.Headlight : PrizeSign.Of(prize).Color;
    }
}
