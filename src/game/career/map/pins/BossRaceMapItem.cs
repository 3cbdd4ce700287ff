using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The boss of a tier, with a box for each race against the one who is met now.</summary>
public sealed class BossRaceMapItem(MapItemParts parts) : RaceMapItem(parts)
{
    public new const string PrefabPath = "Prefabs/MapItems/BossRaceMapItem";

    public required CheckboxGroup checkboxes { get; init; }

    public static BossRaceMapItem Create() => CreationHelper.SpawnLocal<BossRaceMapItem>(PrefabPath, anchor: null)!;

    public override void Setup(RaceGroup group)
    {
        base.Setup(group);
        var completion = ((BossRaceGroup)group).GetCurrentBossCompletion();
        checkboxes.Set(completion.totalSteps, completion.currentStep);
    }

    protected override void ShowPicture(string id) => Pin.ShowPortrait(id);
}
