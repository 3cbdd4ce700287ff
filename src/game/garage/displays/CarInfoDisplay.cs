using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A car in one line: its tier, its name and its rating. Pressed, it leads to the garage.</summary>
public sealed class CarInfoDisplay : Component
{
    public required Label carNameDisplay;
    public required Label rankDisplay;
    public required Picture tierPic;

    /// <summary>The owned car that is shown, whose rating may change meanwhile.</summary>
    private PlayerCar? playerCar;

    /// <summary>The car that is shown.</summary>
    public CarData? currentCar { get; private set; }

    /// <summary>Shows a car as it stands in the shop.</summary>
    public void SetCar(CarData car)
    {
        if (currentCar != car)
        {
            SetCar(car, car.ratingBase);
        }
    }

    /// <summary>Shows a car that is sold better than stock.</summary>
    public void SetCar(CarData car, int rating)
    {
        playerCar = null;
        Show(car, rating);
    }

    /// <summary>Shows an owned car with all that is fitted to it.</summary>
    public void SetPlayerCar(PlayerCar? car)
    {
        playerCar = car;
        if (car != null)
        {
            Show(car.Data, car.GetRating());
            return;
        }
        Log.Warning("[CarDisplay] Player has no car");
        currentCar = null;
        tierPic.Object.SetActive(false);
        (carNameDisplay.Text, rankDisplay.Text) = ("", "");
        SetTextColor(MenuSprites.Instance.normalCarTextColor);
    }

    public void SetCurrentPlayerCar() => SetPlayerCar(CarManager.Instance.CurrentPlayerCar);

    public void PressedAction()
    {
        if (MenuControl.instance is not { } menu)
        {
            return;
        }
        menu.CloseUpgradeWindow();
        if (GameSessionInfo.isViewingPromotion)
        {
            Log.Warning("Viewing promotion, press disabled");
        }
        else
        {
            menu.ShowGarage();
        }
    }

    // The bar is hidden on some screens, but what it shows goes on.
    protected override void OnCreated() => CarManager.UpgradesFittedEvent.Add(RefreshRating);

    protected override void OnDestroyed() => CarManager.UpgradesFittedEvent.Remove(RefreshRating);

    private void RefreshRating()
    {
        if (playerCar != null)
        {
            SetPlayerCar(playerCar);
        }
    }

    private void Show(CarData car, int rating)
    {
        currentCar = car;
        tierPic.Object.SetActive(true);
        tierPic.Sprite = MenuSprites.Instance.GetTierIcon(car.tier);
        (carNameDisplay.Text, rankDisplay.Text) = (car.displayName, $"{rating}");
        SetTextColor(CarTextColor.Of(car));
    }

    private void SetTextColor(Color color) => (carNameDisplay.Color, rankDisplay.Color) = (color, color);
}
