using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>Lets the disk refuse some steps, or the power fail at one.</summary>
internal sealed class DiskTrouble
{
    /// <summary>Stands in each error, so that nobody takes it for one of the game's own.</summary>
    public const string Mark = "(so the stress test wants it)";

    private const int FullDisk = 28;
    private const int InputOutputError = 5;

    private readonly Random chance;
    private readonly string data;
    private readonly string copy;
    private int stepsToPowerFailure;

    private DiskTrouble(string folder, Random chance, int stepsToPowerFailure)
    {
        // The disk's steps may be taken beside the game, which draws from the other one.
        this.chance = new Random(chance.Next());
        this.stepsToPowerFailure = stepsToPowerFailure;
        data = DataFolders.Under(folder).Data;
        copy = Path.Combine(folder, "at-power-failure");
    }

    /// <summary>Whether the power has failed within the present frame.</summary>
    public bool HasPowerFailed => stepsToPowerFailure < 0;

    public static DiskTrouble? Begin(string folder, Random chance, StressRound round)
    {
        if (round is not (StressRound.DiskErrors or StressRound.KillWhileWriting))
        {
            return null;
        }
        var trouble = new DiskTrouble(folder, chance, round == StressRound.KillWhileWriting ? chance.Next(1, 60) : int.MaxValue);
        SafeFile.Stepping = round == StressRound.KillWhileWriting ? trouble.CountStep : trouble.Refuse;
        return trouble;
    }

    public static void End() => SafeFile.Stepping = null;

    /// <summary>Puts the disk back to the step at which the power failed, and dies.</summary>
    public void Die()
    {
        SafeFile.FinishWrites();
        Folders.Copy(copy, data);
        Process.GetCurrentProcess().Kill();
    }

    // The frame goes on, because only its end is a state in which the player has been.
    private void CountStep()
    {
        if (!HasPowerFailed && --stepsToPowerFailure == 0)
        {
            stepsToPowerFailure = -1;
            Folders.Copy(data, copy);
        }
    }

    private void Refuse()
    {
        if (chance.Next(4) == 0)
        {
            throw chance.Next(2) == 0
                ? new IOException($"No space left on device {Mark}", FullDisk)
                : new IOException($"Input/output error {Mark}", InputOutputError);
        }
    }
}
