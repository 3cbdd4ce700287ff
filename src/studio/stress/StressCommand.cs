namespace VortaRun.Studio;

/// <summary>Puts the game through everything that can happen to it, several players at once, and counts what that cost them.</summary>
internal static class StressCommand
{
    /// <summary>Goes on for some minutes and ends with the figures; 0 when nothing went wrong.</summary>
    public static int Run(double minutes, int players)
    {
        StressLane[] lanes = [.. Enumerable.Range(0, players).Select(_ => new StressLane())];
        try
        {
            Task.WaitAll([.. lanes.Select(lane => Task.Factory.StartNew(
                () => lane.PlayFor(TimeSpan.FromMinutes(minutes)), TaskCreationOptions.LongRunning))]);
            return Sum(lanes);
        }
        finally
        {
            Array.ForEach(lanes, lane => lane.Dispose());
        }
    }

    private static int Sum(StressLane[] lanes)
    {
        foreach (var round in Enum.GetValues<StressRound>())
        {
            Console.WriteLine($"{lanes.Sum(lane => lane.Rounds.GetValueOrDefault(round)),6} {round}");
        }
        string[] losses = [.. lanes.SelectMany(lane => lane.Losses)];
        string[] faults = [.. lanes.SelectMany(lane => lane.Faults)];
        Console.WriteLine($"{losses.Length} losses, {faults.Length} faults");
        foreach (var group in losses.Concat(faults).GroupBy(text => text).OrderByDescending(group => group.Count()))
        {
            Console.WriteLine($"{group.Count(),6} x {group.Key}");
        }
        return losses.Length + faults.Length == 0 ? 0 : 1;
    }
}
