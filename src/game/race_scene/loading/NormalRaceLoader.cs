/*
 * Fills the loading screen from the current race and hides it as soon as the game is loaded,
 * without waiting for the player. Setup needs a current race and, in a race between players, an
 * opponent already set in MultiplayerController.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Covers the way into most races with their name, their terms and a hint.</summary>
public sealed class NormalRaceLoader : RaceLoader
{
    private const string RestartedText = "multiplayer_restart";

    public required Label raceNameDisplay { get; init; }

    public required Label descriptionDisplay { get; init; }

    /// <summary>Introduces the opponent of a race between players.</summary>
    public required MultiplayerOpponentBox multiplayerOpponentBox { get; init; }

    public required Label tipDisplay { get; init; }

    public required RaceInfoDisplayGroup infoDisplayGroup { get; init; }

    public override void GameLoaded()
    {
        base.GameLoaded();
        Hide();
    }

    protected override void Setup()
    {
        var race = Race.current!.raceData;
        var description = race.DescriptionId;
        multiplayerOpponentBox.Object.SetActive(MultiplayerController.IsInMultiplayerRace);
        if (MultiplayerController.IsInMultiplayerRace)
        {
            multiplayerOpponentBox.SetRacer(MultiplayerController.currentOpponent!);
            // A restart notice takes the place of the race's own description. The flag is cleared
            // right after it is read, so the notice shows once for each restart.
            description = MultiplayerController.RaceWasRestarted ? RestartedText : description;
            MultiplayerController.RaceWasRestarted = false;
        }
        raceNameDisplay.Localized(race.NameId ?? "");
        // Without a description the label is switched off, and the empty text replaces whatever it
        // held.
        descriptionDisplay.Object.SetActive(!string.IsNullOrEmpty(description));
        descriptionDisplay.Localized(description ?? "");
        infoDisplayGroup.SetInfo(Race.current);
        tipDisplay.Localized(GetRandomHintId());
    }
}
