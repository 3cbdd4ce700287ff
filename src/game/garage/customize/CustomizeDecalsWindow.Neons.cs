/*
 * Previews neon colours on the showcase and stores them on the car only when its neons are bought.
 * Changes go through PreviewNeonColor, which wraps the index round the available colours; a change
 * of 0 just shows the current one again.
 */
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// The light under the car: tried on freely, kept once it is bought.
public sealed partial class CustomizeDecalsWindow
{
    /// <summary>The colour of a car without neons.</summary>
    private const int NoNeonColor = 7;

    /// <summary>From there to the colour in which neons are first shown.</summary>
    private const int FirstNeonStep = 3;

    public required OptionCycler neonColorPicker;
    public required SwatchRow neonColorSwatches;

    private int currentNeonColorIndex;

    public void ChangeNeonColor(int change)
    {
        PreviewNeonColor(change);
        if (currentPlayerCar.areNeonsBought)
        {
            currentPlayerCar.SetNeonColorId(currentNeonColorIndex);
            Cars.MarkPlayerCarCustomized();
        }
    }

    /// <summary>
    /// A car without neons starts from index 7 and moves on by 3, wrapping at the end: with 8
    /// colours, for example, (7 + 3) % 8 gives 2.
    /// </summary>
    public void NeonShowOn() => PreviewNeonColor(currentNeonColorIndex == NoNeonColor ? FirstNeonStep : 0);

    /// <summary>
    /// Bought neons keep their colour; only a mere preview is taken back.
    /// </summary>
    public void NeonShowOff()
    {
        if (!currentPlayerCar.areNeonsBought)
        {
            currentNeonColorIndex = NoNeonColor;
            PreviewNeonColor(0);
        }
    }

    public void BuyNeonForCurrentCar()
    {
        var price = new Price(0, currentPlayerCar.Data.neonPrice, 0);
        // Read before the purchase, so that the report holds the balance from before the price was
        // taken.
        var premiumBefore = PlayerData.PremiumCurrency;
        TryBuying(price, PopupManager.CreateBuyNeonsPopup, () =>
        {
            // The index is read when the purchase is confirmed, not when the popup opens.
            currentPlayerCar.SetNeonColorId(currentNeonColorIndex);
            currentPlayerCar.UnlockNeons();
            painterLowerBar.Refresh();
            Analytics.ReportNeonBuyEvent(currentPlayerCar.carId, premiumBefore, RaceManager.Instance.UnlockedTier);
            Cars.MarkPlayerCarCustomized();
        });
    }

    private void PreviewNeonColor(int change)
    {
        if (TryMove(ref currentNeonColorIndex, change, Cars.decalColors.Length, "neon colors"))
        {
            Showcase?.SetCurrentCarNeonColorId(currentNeonColorIndex);
            RefreshSwatches();
        }
    }
}
