/*
 * Registers, under a prefab path for each kind of item, a function that builds it in code. The
 * private Register makes a root object, hangs a pin below it, wires the button and lets a small
 * factory create the item from the shared parts. The Add helpers put extras on the pin, and some
 * hand back what the item changes later, such as stars or boxes. The items' Create methods spawn
 * by these paths, so the public Register has to run before them.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the items of the map.</summary>
internal static class MapItemTemplates
{
    public const string MechanicPrefabPath = "Prefabs/MapItems/MechanicItem";
    public const string VersusPrefabPath = "Prefabs/MapItems/VersusMapItem";
    public const string EventPrefabPath = "Prefabs/MapItems/EventMapItem";
    public const string SpecialRacesPrefabPath = "Prefabs/MapItems/SpecialRacesMapItem";

    /// <summary>From the ground below a pin to the middle of its plate, which is the item's place.</summary>
    private const float PlateHeight = 84;

    /// <summary>
    /// Boxes are made in advance; BossRaceMapItem later passes the boss's own step counts to the
    /// group.
    /// </summary>
    private const int MostStepsOfBoss = 3;
    private const float StepScale = 0.5f;

    public static void Register()
    {
        // The daily type is only a default: RaceMapItem.Create sets the wanted one after spawning,
        // and Setup picks the icon from that.
        Register(RaceMapItem.PrefabPath, MapItem.Type.RaceDaily, parts => new RaceMapItem(parts) { multiplayer = AddMultiplayerMarker(parts.Pin) });
        Register(StreetRaceMapItem.PrefabPath, MapItem.Type.RaceZone, parts => new StreetRaceMapItem(parts)
        {
            multiplayer = AddMultiplayerMarker(parts.Pin),
            stars = AddStars(parts.Pin),
        });
        // No marker is given, so multiplayer stays null and the spinner loops of RaceMapItem run
        // over an empty array.
        Register(BossRaceMapItem.PrefabPath, MapItem.Type.RaceBoss, parts => new BossRaceMapItem(parts) { checkboxes = AddSteps(parts.Pin) });
        Register(RankingRaceMapItem.PrefabPath, MapItem.Type.RaceInfluence, parts => new RankingRaceMapItem(parts)
        {
            multiplayer = AddMultiplayerMarker(parts.Pin),
            positionDisplay = parts.Pin.Note,
        });
        Register(MechanicPrefabPath, MapItem.Type.Mechanic, CreateMechanic);
        Register(VersusPrefabPath, MapItem.Type.Versus, parts => new MapItem(parts));
        Register(EventPrefabPath, MapItem.Type.GameEvent, parts => new GameEventMapItem(parts));
        Register(SpecialRacesPrefabPath, MapItem.Type.SpecialRaces, parts =>
        {
            AddFeaturePin(parts.Pin, NewFeatureTrigger.BossRaceWon);
            return new SpecialRacesMapItem(parts);
        });
    }

    private static void Register(string path, MapItem.Type type, Func<MapItemParts, MapItem> create) =>
        GameEngine.Resources.RegisterTemplate(path, () =>
        {
            var root = new SceneObject($"{type}");
            var pin = Ui.MapPin("", MapItem.GetIcon(type));
            pin.Object.AddComponent<ScreenLayout>();
            pin.Transform.SetParent(root.Transform);
            pin.Transform.LocalPosition = new Vector3(0, -PlateHeight, 0);
            var button = pin.Flashing().Object.AddComponent<MenuButton>();
            var item = create(new MapItemParts(pin, pin.Words.Object.AddComponent<TMProLocalizedLabel>(), button));
            // The factory runs before the type is set, so it can't rely on it; whatever runs when
            // the item joins the root can.
            item.type = type;
            root.AddComponent(item);
            // ButtonAction checks buttonEnabled and control at each press, so a press does nothing
            // until SetControl has named a page.
            button.SetAction(item.ButtonAction);
            return root;
        });

    private static MechanicMapItem CreateMechanic(MapItemParts parts)
    {
        var races = Ui.Tag("boost", "", Palette.Act, 24);
        parts.Pin.Foot.Add(races);
        AddFeaturePin(parts.Pin, NewFeatureTrigger.RaceDaily);
        return new MechanicMapItem(parts) { raceGroup = races.Object, raceDisplay = races.Object.GetComponentInChildren<Label>()! };
    }

    private static Picture[] AddStars(MapPin pin)
    {
        // StreetRaceMapItem colours these same pictures by index, counting one more than the
        // rank's value: a highest rank of value 1 turns the first two gold.
        var stars = Enum.GetValues<ZoneRaceData.Rank>().Select(_ => Ui.Icon("star", 20)).ToArray();
        pin.Foot.Add(Ui.Row(2, stars));
        return stars;
    }

    private static CheckboxGroup AddSteps(MapPin pin)
    {
        var row = Ui.Steps(MostStepsOfBoss, out var steps);
        row.Transform.LocalScale = new Vector3(StepScale);
        pin.Foot.Add(row);
        return steps;
    }

    /// <summary>Stands where the pin's own dot tells of waiting races, so that never two are seen.</summary>
    private static void AddFeaturePin(MapPin pin, NewFeatureTrigger trigger) =>
        NewFeatureIndicator.AddTo(pin, Ui.Dot(38).At(Anchor.Center, 34, PlateHeight + 30), trigger);

    private static SceneObject AddMultiplayerMarker(MapPin pin)
    {
        var (sign, ring) = (Ui.Icon("friends", 24), Ui.Picture(Art.Plate(36, Palette.Night, Palette.Video, 2), 36, 36));
        var spinner = Ui.Icon("restart", 44, Palette.Video);
        spinner.Object.AddComponent(new LoadingSpinner { down = spinner.Transform });
        // Hidden until SetMultiplayer shows it. The spinner is an object of its own, so it can
        // vanish when the ladder arrives while ring and sign stay.
        var marker = Ui.Over(ring, spinner, sign).At(Anchor.Center, -38, PlateHeight + 30).Hidden();
        pin.Add(marker);
        return marker.Object;
    }
}
