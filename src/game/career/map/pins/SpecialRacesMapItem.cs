using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Leads to the races beside the career; a dot tells when one of them can be run, and the tutorial points here when the first daily race waits.</summary>
public sealed class SpecialRacesMapItem(MapItemParts parts) : RaceMapItem(parts)
{
    /// <summary>Whether anything waits behind the item.</summary>
    public static bool ShouldGlow() =>
        GameEventsManager.Instance.IsAnyEventOngoing
        || GameData.instance.minigameRaces.CanRace()
        || RaceManager.Instance.GetDailyRaceGroup().CanRace();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Pin.HasNews = ShouldGlow();
        ToggleAnim(TutorialManager.Instance.Step is TutorialStep.DailyRace or TutorialStep.DailyRaceExplained);
    }
}
