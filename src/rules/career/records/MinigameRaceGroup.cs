namespace VortaRun.Rules;

/// <summary>The races of the minigame, which belongs to no tier.</summary>
public sealed class MinigameRaceGroup : RaceGroup<MinigameRaceData>
{
    public MinigameRaceGroup()
    {
        races = [];
    }

    public override string DefaultNameId => "map_label_minigame";

    public override string DefaultDescriptionId => "map_description_minigame";

    /// <summary>The race of the day.</summary>
    public override MinigameRaceData GetCurrentRace() => races[MinigameController.NextRace];

    public override bool CanRace() => isUnlocked && MinigameController.CanRace;
}
