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

    private (CarData Data, int Rating)? shown;

    /// <summary>The car that is shown.</summary>
    public CarData? currentCar => shown?.Data;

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

    /// <summary>Follows the open screen and the player's cars; while screens change, the last car stays.</summary>
    protected override void OnFrame()
    {
        var pane = MenuControl.instance?.paneStack.LastOrDefault();
        if (pane is { Object.IsActive: false })
        {
            return;
        }
        var car = pane?.CarInBar ?? (CarManager.HasInstance ? CarManager.Instance.CurrentPlayerCar?.Rated : null);
        if (car != shown)
        {
            shown = car;
            Show();
        }
    }

    private void Show()
    {
        tierPic.Object.SetActive(shown != null);
        if (shown is not var (car, rating))
        {
            (carNameDisplay.Text, rankDisplay.Text) = ("", "");
            return;
        }
        tierPic.Sprite = MenuSprites.Instance.GetTierIcon(car.tier);
        (carNameDisplay.Text, rankDisplay.Text) = (car.displayName, $"{rating}");
        carNameDisplay.Color = rankDisplay.Color = CarTextColor.Of(car);
    }
}
