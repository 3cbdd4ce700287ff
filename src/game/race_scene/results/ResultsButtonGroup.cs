/*
 * Decides which buttons follow a race and fills the single offer slot between them. SetFor sets
 * the buttons, restores the neutral look, lets ChooseOffer pick a ResultsOffer and shows it
 * through Show, ShowFreeFuel or ShowIAP. The offers run actions of the results pane, so pane must
 * be connected before SetFor is called. While the component lives it also listens to changes of
 * the player's data, and takes back a fuel offer once the tank is full.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The bar below the results: to drive again, to share, and the one offer that fits the moment.</summary>
public sealed class ResultsButtonGroup : Component
{
    /// <summary>
    /// Inclusive: with 2 units left the fuel offers already take over.
    /// </summary>
    private const int LowFuel = 2;

    private static readonly TimeSpan TimeToImprovedFuel = TimeSpan.FromHours(24);

    public required SceneObject restartButton { get; init; }

    /// <summary>There is nothing to tell friends about a lost race.</summary>
    public required SceneObject shareButton { get; init; }

    /// <summary>The whole offer.</summary>
    public required SceneObject middleGroup { get; init; }

    /// <summary>Calls the action of the results screen that the offer stands for.</summary>
    public required MenuButton middleButton { get; init; }

    public required Surface bg { get; init; }

    public required Picture offerPic { get; init; }

    public required Picture arrow { get; init; }

    public required TMProLocalizedLabel description { get; init; }

    /// <summary>How much more the offer gives than usual.</summary>
    public required Element bonusPlate { get; init; }

    public required Label bonusText { get; init; }

    /// <summary>The bar's colour behind a pack, which is sold for money.</summary>
    public Color iapBarColor { get; init; } = Palette.Gold;

    /// <summary>The results, whose actions the offers stand for; the screen's builder connects the two.</summary>
    public ResultsPane pane { get; set; } = null!;

    /// <summary>The pack on offer.</summary>
    public string currentIAPId { get; private set; } = "";

    /// <param name="isOwnCar">The player's car in the race wasn't lent.</param>
    /// <param name="canUpgrade">Upgrades would give it a chance.</param>
    public void SetFor(bool isOwnCar, bool canUpgrade, bool playerWon, RaceVariant variant, int playerMillis, int opponentMillis)
    {
        // A repeat is offered only after a defeat, and not in the daily or versus race.
        restartButton.SetActive(!playerWon && variant is not (RaceVariant.Daily or RaceVariant.Versus));
        shareButton.SetActive(playerWon);
        GameSessionInfo.resultsOfferShownTimes++;
        // Activation and the neutral look come before the choice, because ShowIAP may hide the
        // group again and, like ShowFreeFuel, overrides colours and bonus. Without the reset, the
        // look of the previous pack would remain.
        middleGroup.SetActive(true);
        ShowLook(Palette.Panel.WithAlpha(0.93f), Palette.Headlight, bonus: null);
        // The opponent's time is tested for zero first, since dividing an integer by zero would
        // throw.
        switch (ChooseOffer(isOwnCar, canUpgrade, playerWon, variant, isMuchSlower: opponentMillis != 0 && playerMillis / opponentMillis > 0))
        {
            case ResultsOffer.FreeFuel:
                ShowFreeFuel();
                break;
            case ResultsOffer.Refill:
                Show("fuel", pane.RefillAction, "results_banner_refill", "[gold]", $"{GameData.instance.mechanic.fullRefillCost}");
                break;
            case ResultsOffer.BiggerTank:
                Show("tank", pane.ExtendAction, "results_banner_extend");
                break;
            case ResultsOffer.Upgrades:
                Show("mechanic", pane.UpgradeAction, "results_banner_upgrades");
                break;
            case ResultsOffer.Boost:
                Show("boost", pane.MechanicAction, "results_banner_boost");
                break;
            case ResultsOffer.SpecialCar:
                Show("dealer", pane.GoToSpecialPromotion, "results_banner_dealer");
                break;
            default:
                ShowIAP();
                break;
        }
    }

    public void Hide()
    {
        restartButton.SetActive(false);
        shareButton.SetActive(false);
        HideOffer();
    }

    /// <summary>
    /// Leaves the restart and share buttons as they are, unlike Hide.
    /// </summary>
    public void HideOffer() => middleGroup.SetActive(false);

    /// <summary>
    /// Added and removed as a pair, so the event doesn't keep calling a destroyed bar.
    /// </summary>
    protected override void OnCreated() => PlayerData.ChangedEvent.Add(HideFuelWhenFull);

    protected override void OnDestroyed() => PlayerData.ChangedEvent.Remove(HideFuelWhenFull);

    /// <summary>A new level fills the tank too, and comes after the offer.</summary>
    private void HideFuelWhenFull()
    {
        // The offer on show is recognised by the name of the button's method, so renaming is
        // covered by nameof, but a new fuel action must be added here.
        if (FuelTank.IsFuelFull() && middleButton.methodToCall is nameof(ResultsPane.RefillAction) or nameof(ResultsPane.FreeFuelAction))
        {
            HideOffer();
        }
    }

    /// <summary>With little fuel only fuel counts; else it depends on the outcome and takes turns.</summary>
    private static ResultsOffer ChooseOffer(bool isOwnCar, bool canUpgrade, bool playerWon, RaceVariant variant, bool isMuchSlower)
    {
        var hasEndlessFuel = PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive;
        // A bigger tank is worth offering only once, and not to somebody whose fuel doesn't run
        // out.
        var canExtend = !FuelTank.FuelTankExtension && !hasEndlessFuel;
        var game = GameSessionInfo.totalGameCount;
        if (!hasEndlessFuel && PlayerData.Fuel <= LowFuel)
        {
            // A ready video goes first. Without one the game count alternates: game 7 offers the
            // refill, game 8 the bigger tank, or a pack if the tank can't grow.
            return AdManager.Instance.IsVideoReady(AdSlot.FUEL) ? ResultsOffer.FreeFuel
                : game % 2 == 1 ? ResultsOffer.Refill
                : canExtend ? ResultsOffer.BiggerTank
                : ResultsOffer.Pack;
        }
        // After a defeat the game count plays no part; a lent car leads straight to a pack, as it
        // isn't the player's to improve.
        if (!playerWon)
        {
            return !isOwnCar ? ResultsOffer.Pack
                // The mechanic's boost doesn't work against bosses.
                : variant == RaceVariant.Boss ? (canUpgrade ? ResultsOffer.Upgrades : ResultsOffer.Pack)
                : canUpgrade && !isMuchSlower ? ResultsOffer.Upgrades
                : ResultsOffer.Boost;
        }
        // Each remainder has its own offer, and one whose condition fails falls through to the
        // pack, not to the next offer. Game 8 gives 0 and asks for a special promotion, game 10
        // gives 2 and the tank, and game 9 gives 1, which is always a pack.
        return (game % 4) switch
        {
            3 when canUpgrade => ResultsOffer.Upgrades,
            2 when canExtend => ResultsOffer.BiggerTank,
            0 when PromotionManager.Instance.PromotedCars.HasAnySpecialPromotion() => ResultsOffer.SpecialCar,
            _ => ResultsOffer.Pack,
        };
    }

    /// <summary>Who hasn't watched a video for a day gets more for it.</summary>
    private void ShowFreeFuel()
    {
        var isImproved = GameEngine.Clock.LocalNow - AdRewards.LastAdWatched > TimeToImprovedFuel;
        // Kept outside this class as well, so that it agrees with the bonus displayed below; the
        // two must change together.
        AdRewards.ImprovedFreeFuelShowed = isImproved;
        Log.Info($"#### Post-race free fuel ad is available and will yield {(isImproved ? 2 : 1)} fuel");
        Show("video", pane.FreeFuelAction, "results_banner_freefuel");
        // Replaces the ink that SetFor has just given the icon; Show changes only the sprite.
        offerPic.Color = Palette.Video;
        if (isImproved)
        {
            ShowBonus("+2");
            Analytics.Banner2Show();
        }
        else
        {
            Analytics.Banner1Show();
        }
    }

    private void ShowIAP()
    {
        var pack = GameData.instance.shopData.GetSpecialItem(
            RaceManager.Instance.ClampedUnlockedTier, PlayerData.Cash, PlayerData.PremiumCurrency);
        // No pack fits, so the group that SetFor switched on goes dark again and currentIAPId
        // keeps its earlier value.
        if (pack == null)
        {
            HideOffer();
            return;
        }
        // Set before the reward is examined, and not cleared by other offers; it names the pack on
        // show only while the IAP action is on the button.
        currentIAPId = pack.id;
        ShowLook(iapBarColor, Palette.Ink, LocalizationManager.GetText("ui_bonus", $"{pack.BonusPercent}"));
        var (cash, gold) = (FormatHelper.FormatAmount(pack.reward.Cash), FormatHelper.FormatAmount(pack.reward.PremiumCurrency));
        // One text serves a single currency, with its symbol as a parameter; the combined text
        // takes two pairs of symbol and amount.
        switch (pack.reward.Cash > 0, pack.reward.PremiumCurrency > 0)
        {
            case (true, true):
                Show("gift", pane.IAPAction, "results_banner_iap_combo", "[cabl]", cash, "[gobl]", gold);
                break;
            case (true, false):
                Show("gift", pane.IAPAction, "results_banner_iap", "[cabl]", cash);
                break;
            case (false, true):
                Show("gift", pane.IAPAction, "results_banner_iap", "[gobl]", gold);
                break;
            default:
                // A pack with neither cash nor gold has nothing to advertise, so it is logged and
                // the offer hidden.
                Log.Error("Reward empty");
                HideOffer();
                break;
        }
    }

    private void Show(string icon, Action action, string textId, params string[] parameters)
    {
        offerPic.Sprite = ArtFiles.Icon(icon);
        description.Refresh(textId, parameters);
        // The action must be set before the press kind is chosen, because that choice reads
        // methodToCall. Extending the tank and buying a pack count as paying, all other offers as
        // choosing.
        middleButton.SetAction(action);
        middleGroup.GetComponent<Pressable>()!.Press =
            middleButton.methodToCall is nameof(ResultsPane.ExtendAction) or nameof(ResultsPane.IAPAction) ? PressKind.Pays : PressKind.Chooses;
    }

    private void ShowLook(Color background, Color ink, string? bonus)
    {
        bg.Color = background;
        offerPic.Color = arrow.Color = ink;
        // Relies on a Label beside the localized text on the same object.
        description.GetComponent<Label>()!.Color = ink;
        ShowBonus(bonus);
    }

    /// <summary>
    /// Null hides the plate and empties its text, so an old bonus can't reappear with it.
    /// </summary>
    private void ShowBonus(string? bonus)
    {
        bonusPlate.Object.SetActive(bonus != null);
        bonusText.Text = bonus ?? "";
    }
}
