/*
 * Shows the fuel as a coloured bar with a number, or as a full bar with an infinity picture when
 * it is unlimited. SetUnlimited and SetFuel fill the bar and leave the rest to Show, which sets
 * all the switched parts together so that nothing of the other state stays visible.
 * AnimateForFuelLoss moves the gauge and refreshes the player's data when that move ends.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>The player's tank. Pressed, it leads to the mechanic.</summary>
public sealed class FuelDisplay : NamespacedComponent
{
    private const int LowFuel = 2;
    /// <summary>
    /// The mark appears sooner than the bar changes its part: 3 units show the mark while the main
    /// part is still in use, 2 units change both.
    /// </summary>
    private const int FuelToWarnBelow = 4;
    private const float StepTime = 0.2f;

    public required ColoredBar bar;

    /// <summary>The picture of the bar's main part.</summary>
    public required SpriteRenderer mainPart;

    public required Label countDisplay;
    public required SceneObject noFuelMark;
    public required SceneObject infinityPic;

    /// <summary>Slides out from under the bar when fuel is spent.</summary>
    public required Transform bg;

    /// <summary>Carries the whole gauge.</summary>
    public required Transform main;

    public Color noninfColor = Palette.Fuel;
    public Color infColor = Palette.UnlimitedFuel;
    public ParticleSystem? particles;

    public void SetUnlimited()
    {
        bar.Set(1);
        Show(isUnlimited: true, isScarce: false);
    }

    public void SetFuel(int currentFuel, int maxFuel)
    {
        // The cast avoids whole-number division, and Max keeps a tank size of zero from dividing
        // by zero. Fuel above the maximum shows as a full bar, though the number stays as it is.
        var part = Math.Clamp((float)currentFuel / Math.Max(1, maxFuel), 0, 1);
        if (currentFuel > LowFuel)
        {
            bar.Set(part);
        }
        else
        {
            bar.Set(0, 0, part);
        }
        countDisplay.Text = $"{currentFuel}";
        Show(isUnlimited: false, currentFuel < FuelToWarnBelow);
    }

    /// <summary>Brings the tank forward and lets the player see how it loses what the race costs.</summary>
    public void AnimateForFuelLoss()
    {
        bg.LocalMoveYTo(-50, StepTime);
        // The gauge waits for the panel's step, and the fuel is refreshed only when the gauge has
        // arrived, so the loss is seen in front.
        main.LocalMoveYTo(-25, StepTime).After(StepTime).OnComplete(SpendFuel);
        main.ScaleTo(1.1f, StepTime).After(0.3f);
    }

    public void PressedAction()
    {
        // With nothing to refill, or while a promotion is viewed, a press does nothing but log.
        if (GameSessionInfo.isViewingPromotion || PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive)
        {
            Log.Warning("Viewing promotion or unlimited fuel, press disabled");
            return;
        }
        MenuControl.instance?.CloseUpgradeWindow();
        MenuControl.instance?.ShowMechanic(MechanicPane.Mode.Fuel);
        Analytics.ReportFuelScreenShow();
    }

    private void SpendFuel()
    {
        PlayerData.Refresh();
        MenuAudio.instance?.PlayGratification();
        particles?.Play();
    }

    private void Show(bool isUnlimited, bool isScarce)
    {
        mainPart.Color = isUnlimited ? infColor : noninfColor;
        countDisplay.Object.SetActive(!isUnlimited);
        infinityPic.SetActive(isUnlimited);
        noFuelMark.SetActive(isScarce);
    }
}
