using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The light under the car: tried on freely, kept once it is bought.</summary>
public sealed class NeonChoice
{
    /// <summary>From there to the colour in which neons are first shown.</summary>
    private const int FirstNeonStep = 3;

    public required OptionCycler neonColorPicker;
    public required ColorPicker neonColorSwatches;

    /// <summary>Can't be pressed while no neons are shown.</summary>
    public required ButtonElement buyButton;

    /// <summary>Says what the next press on the switch does.</summary>
    public required TMProLocalizedLabel switchName;

    /// <summary>What the neons cost, on the button.</summary>
    public required SceneObject price;

    private PlayerCar car = null!;
    private int currentNeonColorIndex;

    /// <summary>Whether no neons are shown.</summary>
    public bool IsDark => currentNeonColorIndex == CarCatalogue.NoNeonColorId;

    /// <summary>The shown colour, which may only be tried on.</summary>
    public int ShownColor => currentNeonColorIndex;

    private static CarManager Cars => CarManager.Instance;

    public void Init()
    {
        neonColorSwatches.onChange = ChangeNeonColor;
        neonColorPicker.SetChangeAction(ChangeNeonColor);
    }

    public void Load(PlayerCar car)
    {
        (this.car, currentNeonColorIndex) = (car, car.currentNeonColorId);
        neonColorPicker.Set(prevEnabled: true, nextEnabled: true);
        RefreshSwatches();
    }

    public void ChangeNeonColor(int change)
    {
        Preview(change);
        if (car.areNeonsBought)
        {
            car.SetNeonColorId(currentNeonColorIndex);
            Cars.MarkPlayerCarCustomized();
        }
    }

    /// <summary>Shows the car's own neons, or how some would look.</summary>
    public void NeonShowOn() => Preview(IsDark && !car.areNeonsBought ? FirstNeonStep : 0);

    public void NeonShowOff()
    {
        if (!car.areNeonsBought)
        {
            Show(CarCatalogue.NoNeonColorId);
        }
    }

    public void Show(int color)
    {
        currentNeonColorIndex = color;
        Preview(0);
    }

    /// <param name="bought">Runs as soon as the neons are the player's.</param>
    public void Buy(Action bought)
    {
        if (IsDark)
        {
            return;
        }
        var premiumBefore = PlayerData.PremiumCurrency;
        LookSale.Offer(new Price(0, car.Data.neonPrice, 0), PopupManager.CreateBuyNeonsPopup, () =>
        {
            car.SetNeonColorId(currentNeonColorIndex);
            car.UnlockNeons();
            bought();
            Analytics.ReportNeonBuyEvent(car.carId, premiumBefore, RaceManager.Instance.UnlockedTier);
            Cars.MarkPlayerCarCustomized();
        });
    }

    private void Preview(int change)
    {
        if (CustomizeDecalsWindow.TryMove(ref currentNeonColorIndex, change, GameData.instance.carDecalColors.Length, "neon colors"))
        {
            MenuControl.instance?.mainShowcase?.SetCurrentCarNeonColorId(currentNeonColorIndex);
            RefreshSwatches();
        }
    }

    private void RefreshSwatches()
    {
        neonColorSwatches.LoadColors(GameData.instance.carDecalColors, currentNeonColorIndex);
        switchName.Refresh(IsDark ? "ui_neons_on" : "ui_neons_off");
        price.SetActive(!IsDark);
        buyButton.State = IsDark ? ButtonState.Disabled : ButtonState.Normal;
        buyButton.Words.Text = LocalizationManager.GetText(IsDark ? "ui_no_neons" : "menu_label_buy");
    }
}
