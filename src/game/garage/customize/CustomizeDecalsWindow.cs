/*
 * Keeps track of which paint, decal or body kit is being looked at, previews it on the showcase
 * and stores it on the car once that is allowed. Init connects the controls, and
 * LoadCurrentPlayerCar must then fill the lists before anything else is used. The Change methods
 * step an index with TryMove and show the result; paint is saved at once, while decals and kits go
 * through BuyCurrent, ConfirmBuy and PutOn, or straight to PutOn if owned. Refresh drops what was
 * tried on and returns to what the car wears.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>What the current car wears: paint at once and for free, decals and body kits after buying them.</summary>
public sealed class CustomizeDecalsWindow : Component, IBuyer
{
    public required OptionCycler colorPicker;
    public required ColorPicker colorSwatches;
    public required OptionCycler decalColorPicker;
    public required ColorPicker decalColorSwatches;
    public required NeonChoice neons;
    public required OptionCycler decalCycler;
    public required OptionCycler partGroupCycler;

    /// <summary>Says which of the decals or body kits is shown.</summary>
    public required PageDots decalCompactList;

    public required PriceButtonGroup priceButtons;

    /// <summary>Puts an owned decal or body kit on the car.</summary>
    public required ToggleMenuButton button;

    public required DecalBonusDisplay bonusDisplay;
    public required PaneCarLowerBar painterLowerBar;

    /// <summary>Point at the next decal and body kit while the tutorial asks for another one.</summary>
    public SceneObject[] nextDecalHints = [];

    /// <summary>
    /// The cars's own decals followed by owned ones that are no longer offered; LoadDecals fills
    /// it, and currentDecal throws while it is empty.
    /// </summary>
    private CarDecalData[] decals = [];
    private int currentDecalIndex;
    private int[] colorIds = [];
    /// <summary>
    /// A position in colorIds, not a colour id: the id is looked up before it goes to the car or
    /// the showcase.
    /// </summary>
    private int currentColorIndex;
    /// <summary>
    /// Unlike the paint index, this one is itself the id that is stored on the car and sent to the
    /// showcase.
    /// </summary>
    private int currentDecalColorIndex;
    private CarPartGroupData[] partGroups = [];
    private int currentPartGroupIndex;

    /// <summary>Whether anything was bought since the screen opened.</summary>
    private bool boughtAnything;

    /// <summary>
    /// Null until LoadCurrentPlayerCar has found a car, although the type does not say so.
    /// </summary>
    public PlayerCar currentPlayerCar { get; private set; } = null!;

    /// <summary>The car has body kits, which take the place of decals.</summary>
    public bool hasPartGroups => partGroups.Length > 0;

    public CarDecalData currentDecal => decals[currentDecalIndex];

    public CarPartGroupData currentPartGroup => partGroups[currentPartGroupIndex];

    /// <summary>The decal or body kit that the player is looking at.</summary>
    public string ShownId => (hasPartGroups ? currentPartGroup.id : currentDecal.decalId) ?? "";

    /// <summary>The colour of the shown decal, which may only be tried on.</summary>
    public int ShownDecalColor => currentDecalColorIndex;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    private static CarManager Cars => CarManager.Instance;

    private Price ShownPrice => hasPartGroups ? currentPartGroup.price : PriceOf(currentDecal);

    /// <summary>
    /// Runs once the controls are set and before a car is loaded. Arrows and swatches share the
    /// same handlers, so both must report a step from the current colour, not a position.
    /// </summary>
    public void Init()
    {
        priceButtons.control = this;
        (colorSwatches.onChange, decalColorSwatches.onChange) = (ChangeColor, ChangeDecalColor);
        colorPicker.SetChangeAction(ChangeColor);
        decalColorPicker.SetChangeAction(ChangeDecalColor);
        decalCycler.SetChangeAction(ChangeDecal);
        partGroupCycler.SetChangeAction(ChangePartGroup);
        neons.Init();
    }

    public void LoadCurrentPlayerCar()
    {
        // Without a current car the window keeps whatever it had loaded before.
        if (Cars.CurrentPlayerCar is not { } car)
        {
            return;
        }
        currentPlayerCar = car;
        colorIds = car.Data.colorIds;
        // IndexOf gives -1 for a colour that the car does not offer, and Max turns that into the
        // first one.
        currentColorIndex = Math.Max(0, Array.IndexOf(colorIds, car.currentColorId));
        neons.Load(car);
        LoadDecals(car);
        LoadPartGroups(car);
        colorPicker.Set(prevEnabled: true, nextEnabled: true);
        decalColorPicker.Set(prevEnabled: true, nextEnabled: true);
        painterLowerBar.SetCarId(car.carId);
        painterLowerBar.SetSwitchNeonButtonActive(!car.Data.IsMonsterTruck());
        // ShowPartGroup does not reload the swatches, so a car with body kits gets its paint
        // colours only from this call. For decals, Refresh loads them again with the right decal
        // colour.
        RefreshSwatches();
        Refresh();
    }

    public void Refresh() =>
        Show(hasPartGroups ? currentPlayerCar.currentPartGroupId : currentPlayerCar.currentDecalId, currentPlayerCar.currentDecalColorId);

    /// <summary>Tries a decal in some colour on, or a body kit.</summary>
    public void Show(string? id, int decalColor)
    {
        // Set before ShowDecal, which sends this colour to the showcase, but replaces it with the
        // saved one if the decal is the one in use.
        currentDecalColorIndex = decalColor;
        if (hasPartGroups)
        {
            ShowPartGroup(id);
        }
        else
        {
            ShowDecal(id);
        }
    }

    /// <summary>
    /// Paint costs nothing, so the new colour is previewed and stored on the car in the same step.
    /// </summary>
    public void ChangeColor(int change)
    {
        if (TryMove(ref currentColorIndex, change, colorIds.Length, "colors"))
        {
            var id = colorIds[currentColorIndex];
            Showcase?.SetCurrentCarColorId(id);
            currentPlayerCar.SetColorId(id);
            Log.Info($"Showing color: {id}");
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeColorChanged);
            RefreshTutorial();
            RefreshSwatches();
            Cars.MarkPlayerCarCustomized();
        }
    }

    public void ChangeDecalColor(int change)
    {
        if (TryMove(ref currentDecalColorIndex, change, GameData.instance.carDecalColors.Length, "decal colors"))
        {
            Showcase?.SetCurrentCarDecalColorId(currentDecalColorIndex);
            Log.Info($"Showing decal color: {currentDecalColorIndex}");
            RefreshSwatches();
            // The colour is saved only if the shown decal is the worn one; otherwise it stays a
            // preview until PutOn stores it with the decal.
            if (currentDecal.decalId == currentPlayerCar.currentDecalId)
            {
                currentPlayerCar.SetDecalColorId(currentDecalColorIndex);
                Cars.MarkPlayerCarCustomized();
            }
        }
    }

    public void ChangeDecal(int change)
    {
        if (TryMove(ref currentDecalIndex, change, decals.Length, "decals"))
        {
            ShowDecal(currentDecal.decalId);
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeDecalChanged);
            RefreshTutorial();
        }
    }

    public void ChangePartGroup(int change)
    {
        if (TryMove(ref currentPartGroupIndex, change, partGroups.Length, "part groups"))
        {
            ShowPartGroup(currentPartGroup.id);
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeDecalChanged);
            RefreshTutorial();
        }
    }

    /// <summary>
    /// Shows a decal with its offer, colours and camera view, without changing what the car wears.
    /// </summary>
    public void ShowDecal(string? id)
    {
        // The index is found again from the id, even when ChangeDecal has just moved it. Ids in
        // the list must therefore be unique, or stepping would jump back to the first match.
        currentDecalIndex = Math.Max(0, Array.FindIndex(decals, decal => decal.decalId == id));
        var isInUse = id == currentPlayerCar.currentDecalId;
        // What the car wears counts as owned, even if it is not among the owned decals.
        var isOwned = isInUse || currentPlayerCar.IsDecalOwned(id);
        ShowOffer(isOwned, isInUse, PriceOf(currentDecal), currentDecal.cashBonus);
        // Colours make sense only for a real decal, and only while the decal tab is open.
        decalColorPicker.SetActive(id != DecalData.NoneId && painterLowerBar.optionChosen == PaneCarLowerBar.Option.Decals);
        // A worn decal returns to its saved colour, while one that is only tried on keeps the
        // colour being tried.
        if (isInUse)
        {
            currentDecalColorIndex = currentPlayerCar.currentDecalColorId;
        }
        RefreshSwatches();
        Showcase?.SetCurrentCarDecalColorId(currentDecalColorIndex);
        Showcase?.SetCurrentCarDecal(id);
        // The camera rises only on the decal tab and for pictures that lie solely on top of the
        // car, which would be hard to see from the side.
        Showcase?.SeeFromAbove(
            painterLowerBar.optionChosen == PaneCarLowerBar.Option.Decals && DecalPictures.IsOnlyOnTop(CarCatalogue.GetDecal(id).textureName));
        decalCompactList.Show(currentDecalIndex, decals.Length);
        // If no icon is found, the cycler is left as it was.
        if (MenuSprites.GetDecalIcon(CarCatalogue.GetDecal(id).iconName ?? "") is { } icon)
        {
            decalCycler.Set(icon, prevEnabled: true, nextEnabled: true);
        }
        RefreshTutorial();
    }

    /// <summary>
    /// The counterpart of ShowDecal for cars with body kits. The cash bonus comes from the kit's
    /// win reward, and the decal colours are hidden, since kits have none to choose.
    /// </summary>
    public void ShowPartGroup(string? id)
    {
        currentPartGroupIndex = Math.Max(0, Array.FindIndex(partGroups, group => group.id == id));
        var isInUse = id == currentPlayerCar.currentPartGroupId;
        ShowOffer(
            isInUse || currentPlayerCar.IsPartGroupOwned(id), isInUse, currentPartGroup.price, currentPartGroup.winReward.Cash);
        decalColorPicker.SetActive(false);
        partGroupCycler.Set(NameOf(currentPartGroup), prevEnabled: true, nextEnabled: true);
        Showcase?.SetCurrentCarPartGroupId(currentPlayerCar.carId, id);
        decalCompactList.Show(currentPartGroupIndex, partGroups.Length);
    }

    /// <summary>Goes round in a choice of some length.</summary>
    internal static bool TryMove(ref int index, int change, int count, string what)
    {
        // An empty choice has to stop here, because the remainder below would divide by zero.
        if (count == 0)
        {
            Log.Info($"No {what}");
            return false;
        }
        // C# keeps the sign of a negative remainder, so count is added before the second one.
        // Stepping back from 0 among 5 gives -1, then 4; stepping on from 4 gives 5, then 0.
        index = (((index + change) % count) + count) % count;
        return true;
    }

    public void BuyWithCashAction() => BuyCurrent();

    public void BuyWithPremiumAction() => BuyCurrent();

    public void BuyWithVersusAction() => BuyCurrent();

    /// <summary>
    /// Does not check ownership itself: it relies on ShowOffer, which passes the ownership and use
    /// of the shown item to the button.
    /// </summary>
    public void UseButtonAction()
    {
        PutOn(ShownId);
        Refresh();
        Cars.MarkPlayerCarCustomized();
    }

    /// <summary>
    /// The bar is refreshed through a callback, as NeonChoice handles the purchase.
    /// </summary>
    public void BuyNeonForCurrentCar() => neons.Buy(painterLowerBar.Refresh);

    protected override void OnEnabled() => boughtAnything = false;

    /// <summary>
    /// ConfirmBuy sets the flag, so leaving after a bought decal or kit is not reported.
    /// </summary>
    protected override void OnDisabled()
    {
        if (!boughtAnything)
        {
            GameAnalytics.PlayerLeftCustomizationWithoutBuying();
        }
    }

    /// <summary>
    /// Brings the tabs and pointers in line with the tutorial's step: first to the colours, then to
    /// the decals, and finally to buying or leaving.
    /// </summary>
    private void RefreshTutorial()
    {
        painterLowerBar.RefreshTabs();
        var step = TutorialManager.Instance.CustomizeStep;
        Array.ForEach(nextDecalHints, hint => hint.SetActive(step == CustomizeTutorialStep.ChangedColor));
        if (MenuTutorialItems.instance is { } hints)
        {
            hints.customizeColor?.SetActive(step == CustomizeTutorialStep.Started);
            // Points to the decal tab only until it is open; from then on the hints at the next
            // decal take over.
            hints.customizeDecal?.SetActive(
                step == CustomizeTutorialStep.ChangedColor && painterLowerBar.optionChosen != PaneCarLowerBar.Option.Decals);
            hints.customizeBuy?.SetActive(step == CustomizeTutorialStep.ChangedDecal);
            hints.customizeLeave?.SetActive(step == CustomizeTutorialStep.ChangedDecal);
        }
    }

    private void LoadDecals(PlayerCar car)
    {
        // A default is put on first, so that the rest of the window has a decal id to work with.
        if (string.IsNullOrEmpty(car.currentDecalId))
        {
            car.SetCurrentDecalToDefault();
        }
        // What was bought stays, though the car is no longer offered in it.
        var old = car.GetOwnedDecals().Where(id => CarCatalogue.HasDecal(id) && !car.Data.IsDecalAvailable(id));
        // Old decals are only those the car no longer offers, which keeps them from appearing
        // twice. They carry just an id and no price, which is enough because owned items show
        // none.
        decals = [.. car.Data.decals, .. old.Select(id => new CarDecalData { decalId = id })];
        if (!CarCatalogue.HasDecal(car.currentDecalId))
        {
            Log.Warning($"Current decal not found: {car.currentDecalId}");
        }
    }

    private void LoadPartGroups(PlayerCar car)
    {
        // Assigned for cars without kits too: hasPartGroups reads this list, so an empty one
        // switches the window back to decals.
        partGroups = car.Data.partGroups;
        if (hasPartGroups && string.IsNullOrEmpty(car.currentPartGroupId))
        {
            car.SetCurrentPartGroupToDefault();
        }
    }

    /// <summary>
    /// Shows either the price or the use button, never both, and disables the latter for what is
    /// already worn.
    /// </summary>
    private void ShowOffer(bool isOwned, bool isInUse, Price price, int bonus)
    {
        priceButtons.SetActive(!isOwned);
        if (!isOwned)
        {
            priceButtons.SetPrice(price);
        }
        button.Set(isOwned, buttonEnabled: !isInUse);
        bonusDisplay.SetActive(bonus > 0);
        bonusDisplay.SetBonus(bonus);
    }

    private void RefreshSwatches()
    {
        colorSwatches.LoadColors(colorIds, currentColorIndex);
        decalColorSwatches.LoadColors(GameData.instance.carDecalColors, currentDecalColorIndex);
    }

    /// <summary>A kit that was published without a text of its own is called as in its sheet.</summary>
    private static string NameOf(CarPartGroupData kit)
    {
        var id = $"body_kit_{kit.id}";
        // A text in the localisation wins, then the kit's own display name, then an empty string.
        return LocalizationManager.Has(id) ? LocalizationManager.GetText(id) : kit.displayName ?? "";
    }

    /// <summary>The decal of a bought starting pack is free until it was put on.</summary>
    private static Price PriceOf(CarDecalData decal) =>
        decal.decalId == PlayerOffers.StarterIapDecal ? new Price(0, 0, 0) : decal.price;

    private void BuyCurrent()
    {
        // Both are captured before the offer opens, so a later change of the shown item cannot
        // alter what is bought or what is reported.
        var (id, price) = (ShownId, ShownPrice);
        LookSale.Offer(price, hasPartGroups ? PopupManager.CreateBuyBodyKitPopup : PopupManager.CreateBuyDecalPopup, () => ConfirmBuy(id, price));
    }

    private void ConfirmBuy(string id, Price price)
    {
        if (hasPartGroups)
        {
            currentPlayerCar.UnlockPartGroup(id);
        }
        else
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeDecalBought);
            currentPlayerCar.UnlockDecal(id);
            if (id == PlayerOffers.StarterIapDecal)
            {
                // Clearing the stored id ends the free price, which PriceOf ties to a match with
                // it.
                PlayerOffers.SetStarterIapDecalVar("");
            }
        }
        // Unlocking, putting on and refreshing have to follow in this order, because Refresh shows
        // what the car wears at that point and reads from it whether to offer a price.
        PutOn(id);
        Refresh();
        Cars.MarkPlayerCarCustomized();
        GameAnalytics.ReportDecalBuy(currentPlayerCar.carId, id, price.HasPremiumPrice());
        boughtAnything = true;
    }

    private void PutOn(string id)
    {
        if (hasPartGroups)
        {
            currentPlayerCar.SetCurrentPartGroup(id);
        }
        else
        {
            currentPlayerCar.SetCurrentDecal(id);
            // Saves the colour being tried on along with the decal. This must happen before
            // Refresh, which would otherwise load the car's older colour over it.
            currentPlayerCar.SetDecalColorId(currentDecalColorIndex);
        }
    }
}
