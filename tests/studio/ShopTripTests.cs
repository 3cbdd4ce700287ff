using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.UI;

namespace VortaRun.Studio.Tests;

/// <summary>Ways lead out of a screen whatever goes on there, and back to it.</summary>
public sealed class ShopTripTests : GalleryFixture
{
    /// <summary>Lists that are open and parts on the bench are put away with their screen.</summary>
    private static readonly string[] PutAway = ["results-mechanic-video", "garage-upgrade-parts", "parts-filter", "parts-bench", "parts-elite"];

    private static MenuControl? Menu => MenuControl.instance;

    private static string Wallet => $"{PlayerData.Cash} {PlayerData.PremiumCurrency} {PlayerData.VersusCurrency} {PlayerData.Fuel}";

    private static string Stage => string.Join(' ', SceneObject.FindAll<CarModel>().Select(car => car.Object.Name));

    /// <summary>All that can be read, without the digits of clocks.</summary>
    private static string Words => Read(SceneObject.FindAll<TextRenderer>());

    [Fact]
    public void Nothing_happens_behind_the_shop_and_every_screen_is_whole_afterwards()
    {
        var visited = GoThroughAll(IsWayToShop, GoShopping);
        Assert.Subset(visited, new HashSet<PaneType> { PaneType.Versus, PaneType.BossCar, PaneType.Garage, PaneType.Results });
    }

    [Fact]
    public void Every_way_out_of_a_screen_leads_back_to_what_was_left()
    {
        var visited = GoThroughAll(IsWayOut, ComeBack, PutAway);
        Assert.Subset(visited, new HashSet<PaneType> { PaneType.Versus, PaneType.CarShop, PaneType.Garage, PaneType.Upgrades, PaneType.RaceMap, PaneType.Shop });
    }

    /// <summary>Takes a way out of every exhibit that has it, and tells on which screens there was one.</summary>
    private HashSet<PaneType> GoThroughAll(Predicate<Sight> isWay, Func<Pane, Sight, IEnumerable<string>> take, params string[] leftOut)
    {
        var visited = new HashSet<PaneType>();
        var faults = new List<string>();
        foreach (var (name, build) in Exhibits.All.Where(exhibit => !leftOut.Contains(exhibit.Name)))
        {
            Show(name, build, seconds: 2);
            // Some exhibits hurry or stop the time for their picture.
            GameEngine.Time.Scale = 1;
            if (Menu is not { IsAtRest: true } menu)
            {
                continue;
            }
            var pane = menu.paneStack[^1];
            foreach (var way in Eyes.FindButtons().FindAll(isWay))
            {
                visited.Add(pane.type);
                faults.AddRange(take(pane, way).Select(fault => $"{name}, {way.Name}: {fault}"));
            }
        }
        Assert.Empty(faults);
        return visited;
    }

    private static bool IsWayToShop(Sight sight) =>
        Menu!.GetCurrentPaneType() != PaneType.Shop && sight.Button.Object.Name != "money" && sight.Does(InfoBar.instance!.ShopAction);

    /// <summary>The top bar's ways, and those from one screen of cars to another.</summary>
    private static bool IsWayOut(Sight sight) =>
        Menu!.GetCurrentPaneType() != PaneType.Results
        && sight.Button is ZLT.Button button
        && (button.control is CarInfoDisplay or FuelDisplay or MechanicMapItem || button.methodToCall is
            nameof(InfoBar.ShopAction) or nameof(GaragePane.DealerAction) or nameof(GaragePane.UpgradesAction)
            or nameof(GaragePane.CustomizeAction) or nameof(GaragePane.SubpartsAction) or nameof(GaragePane.SubpartBoxesAction)
            or nameof(DealerPane.BuyWithBlueprintsAction) or nameof(BlueprintsPane.GoToLootboxShop)
            or nameof(UpgradePane.GoToCombiningLootboxWindow) or nameof(VersusPane.ChooseCarAction));

    /// <summary>Each visit to the versus screen finds other opponents.</summary>
    private static string WordsOf(Pane pane) =>
        pane.type == PaneType.Versus ? "" : Read(pane.Object.GetComponentsInChildren<TextRenderer>());

    private static string Read(IEnumerable<TextRenderer> texts) => string.Concat(texts.SelectMany(text => text.Text).Where(char.IsLetter));

    private static IEnumerable<string> ComeBack(Pane pane, Sight way)
    {
        var (words, stage) = (WordsOf(pane), Stage);
        Hand.PressAt(way.Point);
        Pass(3);
        if (Menu!.GetCurrentPaneType() == pane.type)
        {
            yield break;
        }
        // What opens there by itself, and an open tier of the dealer's, are closed first.
        for (var steps = 0; Menu.GetCurrentPaneType() != pane.type && steps < 5; steps++)
        {
            Hand.Hold(Key.Escape);
            Pass(3);
        }
        if (Menu.GetCurrentPaneType() != pane.type || Stage != stage || WordsOf(pane) != words)
        {
            yield return $"{Menu.GetCurrentPaneType()} with {stage} and {words} became {Stage} and {WordsOf(pane)}";
        }
    }

    private IEnumerable<string> GoShopping(Pane pane, Sight way)
    {
        var (wallet, stage) = (Wallet, Stage);
        LogLines.Clear();
        Hand.PressAt(way.Point);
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
