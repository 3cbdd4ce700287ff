/*
 * Writes a text file for one race, with a section for the player and one for the opponent, each
 * holding the replay as JSON and TSV and the inputs it was driven from.
 */
using System.Text;
using Extensions.Printables;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>All that is needed to drive a race again, for looking into a strange result.</summary>
internal static class RaceLogFile
{
    public static void Write(RaceControl control)
    {
        var now = GameEngine.Clock.LocalNow;
        var text = new StringBuilder($"Race at: {now}\n\n\n");
        Add(RaceSimulation.PlayerIndex, control.player);
        if (control.isSoloRace)
        {
            text.Append("No racer");
        }
        else
        {
            Add(RaceSimulation.OpponentIndex, control.opponent);
        }
        // The clock's ticks go into the name, so logs from different moments don't overwrite each
        // other.
        var path = Path.Combine(GameEngine.Options.Folders.Data, $"race{now.Ticks}.txt");
        Log.Info($"[RaceControl] Saving race log to: {path}");
        File.WriteAllText(path, text.ToString());

        void Add(int index, RaceControl.Racer racer)
        {
            var replay = racer.GenerateRacerReplay(control.race.raceData.distance);
            // The pattern also fails for a car without a simulated one, which is then noted as not
            // replaying.
            var source = racer.car.simCar is { IsReplaying: true } car
                ? $"Is replaying from:\n{car.GetReplayInputs().ToPrintableString(PrintDir.Vertical)}"
                : "Is not replaying";
            text.Append(
                $"Car {index} / {racer.name}\n\nFull replay:\n{replay.ToJson(prettyPrint: true)}\n\n=======\n\n" +
                $"TSV row:\n{replay.ToTSV()}\n\n=======\n\n{source}\n\n======================\n\n\n");
        }
    }
}
