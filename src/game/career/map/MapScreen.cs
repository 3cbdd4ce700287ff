/*
 * Puts together the scene objects of the race map and returns the MapPane that runs them. Build
 * makes the title, the arrows and the race bar first, then the screen that holds them, then the
 * pages, which need the screen as their parent. Each page is a town with an empty anchor for its
 * items, and the pages lie side by side on one carrier that belongs to the MapTierList. Arrows,
 * race button and tutorial pointers are connected once the objects they refer to exist.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the race map: pages with the tiers' places, their title above, and the selected race below.</summary>
public static class MapScreen
{
    private const float SwipeLength = 200;

    /// <summary>The part of the screen between the information bar and the selected race.</summary>
    private const float MapTop = 316;

    /// <summary>
    /// Together with the top this spans 316 + 176 = 492 units, with the middle at (316 - 176) / 2 =
    /// 70. The swipe area takes its height and its place from these two.
    /// </summary>
    private const float MapBottom = -176;

    public static MapPane Build(MenuTutorialItems pointers)
    {
        var title = CreateTitle(out var tierDisplay);
        var previous = TierArrow.Create("back", Key.Left, out var left);
        var next = TierArrow.Create("next", Key.Right, out var right);
        // On a narrow screen the sides belong to the places on the map.
        var (side, height) = ScreenLayout.IsWide ? (0.5f, 100) : (1, -74);
        var bar = RaceInfoBarScreen.Create(out var barPart);
        var screen = Ui.Screen(
            "RaceMap",
            title.At(Anchor.Top, 0, -78),
            left.At(new Vector2(0, side), Margin - 16, height),
            right.At(new Vector2(1, side), 16 - Margin, height),
            barPart.At(Anchor.Bottom),
            LeaderboardsScreen.Build(out var leaderboards));
        var list = CreatePages(screen.Transform, out var pages);
        // The arrows were made before the list, so their buttons can be given its methods only
        // here.
        left.Object.GetComponentInChildren<IconButton>()!.Calls(list.ShowPrevious);
        right.Object.GetComponentInChildren<IconButton>()!.Calls(list.ShowNext);
        var map = screen.Object.AddComponent(new MapPane
        {
            type = PaneType.RaceMap,
            raceInfoBar = bar,
            chosenRaceIndicator = CreateMarker(list.Transform),
            list = list,
            tierDisplay = tierDisplay,
            tiers = pages,
            previousTier = previous,
            nextTier = next,
            leaderboards = leaderboards,
        });
        bar.raceButton.SetAction(map.RaceAction);
        pointers.goRace = TutorialRings.Around(bar.raceButton.body);
        pointers.raceCosts = TutorialRings.Around(bar.costs);
        pointers.mapBack = TutorialRings.AroundWayBack(screen);
        return map;
    }

    private static Stack CreateTitle(out MapTierDisplay display)
    {
        var name = Ui.Text("", TextStyles.Title.Sized(50));
        // ToArray makes the markers once. A lazy query would make new ones at each pass, and the
        // row and the display would then hold different markers.
        var markers = Enumerable.Range(0, RaceTier.Count).Select(_ => Ui.Round(2, Palette.Steel).Sized(22, 4)).ToArray();
        var column = Ui.Column(4, name, Ui.Row(14, markers)).Aligned(0.5f).Named("tier title");
        display = column.Object.AddComponent(new MapTierDisplay
        {
            label = name.Object.AddComponent<TMProLocalizedLabel>(),
            tierIndicators = markers,
        });
        return column;
    }

    private static MapTierList CreatePages(Transform screen, out MapTier[] pages)
    {
        var carrier = new SceneObject("tiers", screen);
        carrier.Transform.SiblingIndex = 0;
        pages = [.. Enumerable.Range(0, RaceTier.Count).Select(index => CreatePage(carrier.Transform, index))];
        // Page i stands at i * 1840, so the carrier has to be shifted by the opposite to bring it
        // into view. With four tiers the last page is reached at -1840 * 3 = -5520, which is the
        // value of start.
        var list = carrier.AddComponent(new MapTierList
        {
            tiers = [.. pages.Select(page => page.Object)],
            elementWidth = MapTown.Size.X,
            changeTierThreshold = SwipeLength,
            start = -MapTown.Size.X * (pages.Length - 1),
        });
        var area = new SceneObject("swipe", screen);
        // Behind the places on the map, so that those are pressed first.
        area.Transform.LocalPosition = new Vector3(0, (MapTop + MapBottom) / 2, 1);
        area.AddComponent(new BoxCollider { Size = new Vector3(MapTown.Size.X, MapTop - MapBottom, 1) });
        area.AddComponent(new MenuRollerControl { roller = list });
        return list;
    }

    private static MapTier CreatePage(Transform carrier, int index)
    {
        var page = new SceneObject($"tier {index + 1}", carrier);
        page.Transform.LocalPosition = new Vector3(index * MapTown.Size.X, 0, 0);
        var town = new SceneObject("town", page.Transform);
        town.AddComponent(new MapTown { Tier = index + 1 });
        return page.AddComponent(new MapTier { itemsAnchor = new SceneObject("items", page.Transform) });
    }

    /// <summary>
    /// The marker hangs on the list's carrier and so moves along with the pages. Its light lies 134
    /// units lower and is flattened from 210 to about 88 in height, like a round glow on ground
    /// seen at a slant.
    /// </summary>
    private static ChosenRaceIndicator CreateMarker(Transform parent)
    {
        const float GroundBelowMarker = -134;
        var marker = new SceneObject("chosen race", parent);
        var light = new SceneObject("light", marker.Transform);
        light.Transform.LocalPosition = new Vector3(0, GroundBelowMarker, 0);
        light.Transform.LocalScale = new Vector3(1, 0.42f, 1);
        light.AddComponent(new SpriteRenderer(Art.Glow(Palette.Act)) { Size = new Vector2(210) });
        return marker.AddComponent(new ChosenRaceIndicator { shadow = light.Transform });
    }
}
