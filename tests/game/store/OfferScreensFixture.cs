using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The menu of a player beyond the tutorial, in which everything may be offered.</summary>
public abstract class OfferScreensFixture : StandingScreensFixture
{
    protected static PromotionManager Offers => PromotionManager.Instance;

    protected static ShopData Shop => GameData.instance.shopData;

    protected static PromoPackWindow Packs => Menu.promoPackWindow!;

    protected override void RegisterResources() => ContentRecords.RegisterBuiltIn(GameEngine.Resources);

    /// <summary>Comes to the main screen and presses its button for packs.</summary>
    protected static void OpenPacks(Action? beforePress = null)
    {
        Open(PaneType.Options);
        GoBack();
        beforePress?.Invoke();
        Hand.Press(Main.StarterPackAction);
    }

    /// <summary>Buys with the real button and waits for the store.</summary>
    protected static void Buy(Component screen, string button)
    {
        Tap(screen, button);
        Frames(10);
    }
}
