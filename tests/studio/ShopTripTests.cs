using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio.Tests;

/// <summary>The top bar leads out of a screen whatever goes on there.</summary>
public sealed class ShopTripTests : GalleryFixture
{
    private static MenuControl? Menu => MenuControl.instance;

    private static string Wallet => $"{PlayerData.Cash} {PlayerData.PremiumCurrency} {PlayerData.VersusCurrency} {PlayerData.Fuel}";

    private static string Stage => string.Join(' ', SceneObject.FindAll<CarModel>().Select(car => car.Object.Name));

    /// <summary>All that can be read, without the digits of clocks.</summary>
    private static string Words => string.Concat(SceneObject.FindAll<TextRenderer>().SelectMany(text => text.Text).Where(char.IsLetter));

    [Fact]
    public void Nothing_happens_behind_the_shop_and_every_screen_is_whole_afterwards()
    {
        var visited = new HashSet<PaneType>();
        var faults = new List<string>();
        foreach (var (name, build) in Exhibits.All)
        {
            Show(name, build, seconds: 2);
            // Some exhibits hurry or stop the time for their picture.
            GameEngine.Time.Scale = 1;
            if (Menu is { IsAtRest: true } menu && Hand.CanPress(InfoBar.instance!.ShopAction) && menu.paneStack[^1] is { type: not PaneType.Shop } pane)
            {
                visited.Add(pane.type);
                faults.AddRange(GoShopping(pane).Select(fault => $"{name}: {fault}"));
            }
        }
        Assert.Empty(faults);
        Assert.Subset(visited, new HashSet<PaneType> { PaneType.Versus, PaneType.BossCar, PaneType.Garage, PaneType.Results });
    }

    private IEnumerable<string> GoShopping(Pane pane)
    {
        var (wallet, stage) = (Wallet, Stage);
        LogLines.Clear();
        Hand.Press(InfoBar.instance!.ShopAction);
        Pass(1);
        var shop = Words;
        Pass(30);
        if (Menu is not { IsAtRest: true } || Menu.GetCurrentPaneType() != PaneType.Shop || Words != shop || Wallet != wallet)
        {
            yield return "something has happened behind the shop";
            yield break;
        }
        Hand.Hold(Key.Escape);
        Pass(2);
        // Nobody comes back to the results.
        if (pane.type != PaneType.Results && (!pane.Object.IsActive || Stage != stage || !MenuInput.Enabled))
        {
            yield return "the screen is not what it was";
        }
        foreach (var error in LogLines.Where(line => line.Level == LogLevel.Error))
        {
            yield return error.Text;
        }
    }
}
