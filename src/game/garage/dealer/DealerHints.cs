/*
 * Counts the player's changes of car and colour and moves a hint on after three of each, from the
 * car switch to the colour switch to the buy button, as long as the tutorial wants a car bought.
 */
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Shows whoever buys the first car how to look at others, then at their colours, then where to buy.</summary>
internal sealed class DealerHints
{
    private const int ChangesForNext = 3;

    private int carChangeCount;
    private int colorChangeCount;

    private static bool AreWanted => TutorialManager.Instance.ShouldBuyCar;

    private static MenuTutorialItems? Items => MenuTutorialItems.instance;

    public void Begin()
    {
        if (carChangeCount == 0 && AreWanted)
        {
            Items?.dealerCarSwitch?.SetActive(true);
        }
    }

    public void CarChanged()
    {
        if (++carChangeCount == ChangesForNext && AreWanted)
        {
            Items?.dealerCarSwitch?.SetActive(false);
            Items?.dealerColorSwitch?.SetActive(true);
            colorChangeCount = 0;
        }
    }

    public void ColorChanged()
    {
        // Colour changes made before the third change of car don't count, as CarChanged sets the
        // count back to 0 there.
        if (++colorChangeCount == ChangesForNext && carChangeCount >= ChangesForNext && AreWanted)
        {
            Items?.dealerColorSwitch?.SetActive(false);
            Items?.dealerBuy?.SetActive(true);
            colorChangeCount = 0;
        }
    }
}
