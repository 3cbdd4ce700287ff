/*
 * Writes one text file into the data folder, with a block for the player and then one for the
 * opponent. Each block holds the drive as JSON and as a TSV row, followed by the inputs the car
 * was replaying, if it was.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.RaceScene;

public sealed partial class RaceControl
{
    /// <summary>Writes down all that is needed to drive this race again, for looking into a strange result.</summary>
    public void CreateRaceLogFile()
    {
        var now = GameEngine.Clock.LocalNow;
        var text = new StringBuilder($"Race at: {now}\n\n\n");
        AddTo(text, PlayerIndex, player);
        // In a solo race the opponent has no car parameters, and building its replay would fail on
        // them; null gives a short note instead.
        AddTo(text, OpponentIndex, isSoloRace ? null : opponent);
        var path = Path.Combine(GameEngine.Options.Folders.Data, $"race{now.Ticks}.txt");
        Log.Info($"Saving race log to: {path}");
        File.WriteAllText(path, text.ToString());
    }

    private void AddTo(StringBuilder text, int index, Racer? racer)
    {
        if (racer == null)
        {
            text.Append("No racer");
            return;
        }
        var replay = GenerateRacerReplay(racer);
        var source = racer.car.simCar is { IsReplaying: true } car
            ? $"Is replaying from:\n{car.GetReplayInputs().ToPrintableString(PrintDir.Vertical)}"
            : "Is not replaying";
        text.Append(
            $"Car {index} / {racer.name}\n\nFull replay:\n{replay.ToJson(prettyPrint: true)}\n\n=======\n\n" +
            $"TSV row:\n{replay.ToTSV()}\n\n=======\n\n{source}\n\n======================\n\n\n");
    }
}
