/*
 * Opens and closes the customising screen around the 3D showcase and the window that does the
 * trying on. WillShow frames the car, loads what it wears and then restores an unfinished look, if
 * WillResume noted one. WillHide puts the showcase back to what the car really wears, and
 * HideFinished releases the showcase under the same name with which WillShow claimed it.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The screen on which the current car is dressed.</summary>
public sealed class CustomizeCarPane : Pane
{
    private const float CarAside = 0;

    public required CustomizeDecalsWindow paintAndDecalsWindow;
    public required PaneCarLowerBar lowerBar;

    /// <summary>What the player was looking at on leaving, and the car that had it on.</summary>
    private (PlayerCar Car, string Look, int DecalColor, int Neons)? resumed;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    public override void Init()
    {
        base.Init();
        paintAndDecalsWindow.Init();
    }

    public override void WillResume()
    {
        lowerBar.OpenOn(lowerBar.optionChosen);
        var shown = paintAndDecalsWindow;
        // ShownId reads the window's loaded decals or body kits, so a car must have been loaded
        // before this runs.
        resumed = (shown.currentPlayerCar, shown.ShownId, shown.ShownDecalColor, shown.neons.ShownColor);
    }

    public override void WillShow()
    {
        base.WillShow();
        Showcase?.SetForCustomize();
        Showcase?.FrameCar(CarAside);
        Showcase?.ShowCurrentPlayerCar();
        Showcase?.SetActive(Object.Name, true);
        paintAndDecalsWindow.LoadCurrentPlayerCar();
        lowerBar.Refresh();
        // Loading has just reset the window to what is worn, so the noted look can only be put
        // back afterwards. It is dropped if the current car has changed, as its ids belong to the
        // other car.
        if (resumed is { } last && last.Car == paintAndDecalsWindow.currentPlayerCar)
        {
            paintAndDecalsWindow.Show(last.Look, last.DecalColor);
            paintAndDecalsWindow.neons.Show(last.Neons);
        }
        // Cleared even when unused, so that a later opening does not bring an old look back.
        resumed = null;
        MenuAudio.instance?.SwitchToGarage();
    }

    public override void WillHide()
    {
        base.WillHide();
        // Whatever was only tried on is gone.
        Showcase?.ClearModel();
        Showcase?.ShowCurrentPlayerCar();
        Showcase?.SeeFromAbove(false);
        MenuAudio.instance?.SwitchFromGarage();
        TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.CustomizeLeft);
    }

    public override void HideFinished()
    {
        base.HideFinished();
        Showcase?.SetActive(Object.Name, false);
    }

    public void NextAction() => MenuControl.instance!.GoToRaces();
}
