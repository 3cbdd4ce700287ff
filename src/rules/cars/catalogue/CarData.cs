using Extensions.Printables;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The catalogue entry of one car model; shared and not changed once the content is loaded.</summary>
public sealed class CarData
{
    public static readonly UpgradeType[] possibleUpgradeTypes = Enum.GetValues<UpgradeType>();

    /// <summary>Cars of this layout have no socket that must be bought.</summary>
    private const int TemplateWithoutExtraSocket = 1;

    public string id = "0";
    public StatGroup stats;
    public string displayName = "DefaultName";
    public string modelId = "0";
    public string? iconId;
    public bool buyable;
    public int tier;

    /// <summary>0 for an ordinary car; a boss car is hidden until the career has reached this tier.</summary>
    public int bossNumber;

    public Price price;
    public int xpForBuying;
    public int deliveryTime;
    public int deliverySkipCost;
    public int blueprintCount;
    public int ratingBase;
    public int ratingMax;

    /// <summary>False for a car that is sold with every upgrade.</summary>
    public bool upgradable = true;

    public DriveType driveType;
    public UpgradeGroup[] upgradeGroupsRaw = [.. possibleUpgradeTypes.Select(type => new UpgradeGroup(type))];
    public Dictionary<UpgradeType, UpgradeGroup> upgradeGroups = [];

    /// <summary>The kinds of upgrade whose extra socket was bought since the game started.</summary>
    public Dictionary<UpgradeType, bool> additional_sockets = [];

    public int[] colorIds = [0];
    public CarDecalData[] decals = [new()];
    public EngineProfile[] engineProfiles = [new(), new()];
    public CarPartGroupData[] partGroups = [];
    public int subPartTemplateIndex;
    public bool subparts_socket_visibility;
    public int neonPrice;

    /// <summary>Whether the last socket of each kind of upgrade must be bought.</summary>
    public bool HasExtraSockets => subPartTemplateIndex != TemplateWithoutExtraSocket;

    /// <summary>Makes the upgrade groups accessible by their kind once the entry is filled.</summary>
    public void Init() => upgradeGroups = upgradeGroupsRaw.ToDictionary(group => group.type);

    public Upgrade GetUpgrade(UpgradeType type, int level) => upgradeGroups[type].upgrades[level];

    public int GetUpgradeLen(UpgradeType type) => upgradeGroups[type].upgrades.Length;

    /// <summary>The sockets of a kind of upgrade without one that is still for sale.</summary>
    public int GetSocketCount(UpgradeType type) =>
        upgradeGroups[type].sockets.Length - (HasExtraSockets && !additional_sockets.ContainsKey(type) ? 1 : 0);

    public int GetUpgradeRating(UpgradeType type, int level) => GetUpgrade(type, level).rankModifier;

    public StatGroup GetDifferenceBetweenUpgrades(UpgradeType type, int startLevel, int endLevel) =>
        upgradeGroups[type].DifferenceBetween(startLevel, endLevel);

    public StatGroup GetUpgradedStats(UpgradeVals levels) =>
        possibleUpgradeTypes.Aggregate(stats, (sum, type) => sum + GetDifferenceBetweenUpgrades(type, 0, levels[type]));

    public StatGroup GetUpgradedStats(UpgradeVals levels, SubPartGroup subParts) =>
        GetFittedParts(subParts).Aggregate(GetUpgradedStats(levels), (sum, part) => sum + part.GetStats());

    public int GetUpgradedRating(UpgradeVals levels) =>
        ratingBase + possibleUpgradeTypes.Sum(type => GetUpgradeRating(type, levels[type]));

    public int GetUpgradedRating(UpgradeVals levels, SubPartGroup subParts) =>
        GetUpgradedRating(levels) + GetFittedParts(subParts).Sum(part => part.rating);

    /// <summary>The first gear table that is open at the engine level; finished times of opponents depend on this choice.</summary>
    public EngineProfile? GetEngineProfile(int engineLevel) =>
        Array.Find(engineProfiles, profile => profile.upgradeLevel <= engineLevel);

    public CarDecalData? GetCarDecal(string? id) => Array.Find(decals, decal => decal.decalId == id);

    public bool IsDecalAvailable(string? id) => GetCarDecal(id) != null;

    public string GetDefaultDecalId() => decals.Length > 0 ? decals[0].decalId : DecalData.NoneId;

    public CarDecalData GetDefaultCarDecal() => decals[0];

    public string? GetDefaultPartGroupId() => HasPartGroups() ? partGroups[0].id : null;

    public bool HasPartGroups() => partGroups.Length > 0;

    public bool IsMonsterTruck() => CarBodies.All.TryGetValue(modelId, out var body) && body.IsMonsterTruck;

    public bool HasBlueprintPrice() => blueprintCount > 0;

    /// <summary>Whether the dealer lists the car: not without a price that the player can pay.</summary>
    public bool IsForSale() => buyable && (HasBlueprintPrice() || price.CanBePaid());

    /// <summary>The stock look, for pictures of prizes and offers.</summary>
    public CarDescriptor GetDescriptor() => new()
    {
        id = id,
        subParts = new SubPartGroup(),
        colorId = colorIds[0],
        decalId = GetDefaultDecalId(),
        partGroupId = GetDefaultPartGroupId(),
    };

    public override string ToString() =>
        $"[CarData: id={id}, stats={stats}, displayName={displayName}, modelId={modelId}, iconId={iconId}, " +
        $"buyable={buyable}, tier={tier}, price={price}, colorIds={colorIds.ToPrintableString()}, " +
        $"engineProfiles={engineProfiles.ToPrintableString()}]";

    private IEnumerable<SubPart> GetFittedParts(SubPartGroup subParts) =>
        from type in possibleUpgradeTypes
        from fitted in upgradeGroups[type].sockets.Select((socket, slot) => (socket, rarity: subParts.GetPartRarity(type, slot)))
        where fitted.rarity != 0
        let part = Array.Find(fitted.socket.matchingSubParts, part => (int)part.rarity == fitted.rarity)
        where part != null
        select part;
}
