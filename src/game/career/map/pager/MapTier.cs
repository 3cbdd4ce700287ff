using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The page of a tier on the map: it makes the tier's places and answers their presses.</summary>
public class MapTier : Component
{
    private static readonly MapItem.Type[] LadderTypes =
    [
        MapItem.Type.RaceInfluence, MapItem.Type.RaceZone, MapItem.Type.RaceLimited, MapItem.Type.RaceModified, MapItem.Type.RaceMaster,
    ];

    private MapPane? control;

    /// <summary>Carries all items; hidden while the tier is locked.</summary>
    public required SceneObject itemsAnchor { get; init; }

    public Dictionary<MapItem.Type, MapItem> Items { get; } = [];

    public RaceTier? tierData { get; private set; }

    public void Init(MapPane control) => this.control = control;

    public void CreateItems(RaceTier tier)
    {
        tierData = tier;
        CreateRaceItem(MapItem.Type.RaceBoss, tier.bossRaceGroup);
        CreateRaceItem(MapItem.Type.RaceZone, tier.zoneRaceGroup);
        CreateRaceItem(MapItem.Type.RaceInfluence, tier.influenceRaceGroup);
        CreateRaceItem(MapItem.Type.RaceMaster, tier.masterRaceGroup);
        // The two have changed places since the positions got their names.
        CreateMechanic(tier.gameEventPosition.X, tier.gameEventPosition.Y, tier.mechanicUnlocked, tier.mechanicScale);
        CreateSpecialRacesPin(tier.mechanicPosition.X, tier.mechanicPosition.Y, tier.mechanicScale);
        Refresh();
    }

    public virtual void CreateRaceItem(MapItem.Type type, RaceGroup group)
    {
        RaceMapItem item = type switch
        {
            MapItem.Type.RaceBoss => BossRaceMapItem.Create(),
            MapItem.Type.RaceZone => StreetRaceMapItem.Create(),
            MapItem.Type.RaceInfluence => RankingRaceMapItem.Create(),
            _ => RaceMapItem.Create(type),
        };
        AddItem(item);
        item.Setup(group);
        if (type != MapItem.Type.RaceBoss)
        {
            item.Transform.LocalScale = new(group.mapScale);
        }
        if (!group.isUnlocked)
        {
            item.SetActive(false);
        }
        if (LadderTypes.Contains(type))
        {
            item.SetMultiplayer();
        }
    }

    public void CreateMechanic(float x, float y, bool unlocked, float scale) =>
        CreateItem(MapItemTemplates.MechanicPrefabPath, "ui_mechanic", x, y, scale).SetActive(unlocked);

    public void CreateSpecialRacesPin(float x, float y, float scale) =>
        CreateItem(MapItemTemplates.SpecialRacesPrefabPath, "special_races_label", x, y, scale);

    public void CreateVersus(float x, float y, bool unlocked, float scale) =>
        CreateItem(MapItemTemplates.VersusPrefabPath, "versus_mode", x, y, scale).SetGrayedOut(!unlocked);

    public void CreateEvent(float x, float y, bool unlocked, float scale) =>
        CreateItem(MapItemTemplates.EventPrefabPath, "ui_live_events", x, y, scale).SetActive(unlocked);

    public void AddItem(MapItem item)
    {
        item.Transform.SetParent(itemsAnchor.Transform);
        item.SetControl(this);
        item.SetRoller(Object.GetComponentInParent<MapTierList>());
        Items[item.type] = item;
    }

    public MapItem? GetItem(MapItem.Type type) => Items.GetValueOrDefault(type);

    /// <summary>The item of a kind, if it stands for races.</summary>
    public RaceMapItem? GetRaceItem(MapItem.Type type)
    {
        if (!Items.TryGetValue(type, out var item))
        {
            Log.Warning($"No item of type: {type}");
        }
        return item as RaceMapItem;
    }

    public void MoveItem(MapItem.Type type, float x, float y, float scale)
    {
        if (GetItem(type) is { } item)
        {
            item.SetPosition(x, y);
            item.Transform.LocalScale = new(scale);
        }
    }

    public void ItemPressed(MapItem item)
    {
        switch (item.type)
        {
            case MapItem.Type.Mechanic:
                MenuControl.instance!.ShowMechanic();
                break;
            case MapItem.Type.Versus when VersusManager.Instance.IsModeUnlocked(tierData!.tier):
                MenuControl.instance!.ShowVersus(tierData.tier);
                break;
            case MapItem.Type.Versus:
                ShowRequiredBossPopup();
                break;
            case MapItem.Type.GameEvent:
                MenuControl.instance!.ShowGameEvents();
                break;
            case MapItem.Type.SpecialRaces:
                control!.ShowSpecialRaces(tierData!);
                break;
            case <= MapItem.Type.RaceMaster:
                control!.PlayerSelectedRace((RaceMapItem)item);
                break;
        }
    }

    public void Refresh()
    {
        SetLocked(RaceManager.Instance.UnlockedTier < tierData!.tier);
        foreach (var item in Items.Values)
        {
            item.Refresh();
            if (item is RaceMapItem { raceGroup.isUnlocked: true })
            {
                item.SetActive(true);
            }
        }
        // Whoever has beaten every boss races the masters in their place.
        var isCareerWon = RaceManager.Instance.UnlockedTier > RaceManager.Instance.TierCount;
        GetItem(MapItem.Type.RaceMaster)?.SetActive(isCareerWon);
        if (isCareerWon)
        {
            GetItem(MapItem.Type.RaceBoss)?.SetActive(false);
        }
        GetItem(MapItem.Type.SpecialRaces)?.SetActive(TutorialManager.Instance.StepIsDone(TutorialStep.ZeroRacesAfterRanking));
    }

    public void SetLocked(bool locked) => itemsAnchor.SetActive(!locked);

    /// <summary>Looks again whether other players can be met on the tier's ladders.</summary>
    public void RefreshMultiplayerStatus()
    {
        foreach (var type in LadderTypes)
        {
            (GetItem(type) as RaceMapItem)?.SetMultiplayer();
        }
    }

    /// <summary>Names the boss who keeps versus mode closed.</summary>
    public void ShowRequiredBossPopup()
    {
        if (VersusManager.Instance.GetRequiredBossRace(tierData!.tier) is { } race)
        {
            BossRequirementPopup.Open(race);
        }
    }

    private MapItem CreateItem(string path, string nameId, float x, float y, float scale)
    {
        var item = CreationHelper.SpawnLocal<MapItem>(path, anchor: null)!;
        AddItem(item);
        item.nameDisplay.Refresh(nameId);
        item.Pin.Light = item.type == MapItem.Type.Mechanic ? Palette.Soft : Palette.TierLight(tierData!.tier);
        item.SetPosition(x, y);
        item.Transform.LocalScale = new(scale);
        return item;
    }
}
