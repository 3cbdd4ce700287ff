using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.Core;

public static partial class PlayerData
{
    public static ref int Level => ref Saved.Level;

    /// <summary>The experience gathered since the last level was awarded.</summary>
    public static ref int Xp => ref Saved.Xp;

    /// <summary>How much of the way to the next level is done; never quite 1.</summary>
    public static float LevelProgress => Math.Clamp((float)Xp / NextLevelXP(), 0, 0.99f);

    public static void AddExp(int amount)
    {
        Xp = Saturating.Add(Xp, amount);
        Save();
        ChangedEvent.Fire();
    }

    public static int NextLevelXP() => Math.Max(1, GameData.instance.GetLevelData(Level).xpToNextLevel);

    public static bool IsLevelPending() => Xp >= NextLevelXP();

    /// <summary>
    /// Raises the level by one and gives the entry of the level left, whose reward the caller pays; nothing when the
    /// experience doesn't suffice.
    /// </summary>
    public static PlayerLevelData? AwardLevel()
    {
        if (!IsLevelPending())
        {
            Log.Info("Trying to award level with insufficient xp");
            return null;
        }

        PlayerLevelData left = GameData.instance.GetLevelData(Level);
        Xp -= NextLevelXP();
        Level++;
        if (left.refillFuel)
        {
            RefillFuel();
        }

        Save();
        ChangedEvent.Fire();
        return left;
    }
}
