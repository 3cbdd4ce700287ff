using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Game.Core;

/// <summary>The player's wallet and progress; every operation that changes them saves them.</summary>
public static partial class PlayerData
{
    /// <summary>The name of a player who has not chosen one.</summary>
    public const string DefaultName = "Player";

    /// <summary>The player's values changed, and what shows them should look again.</summary>
    public static readonly GameEvent ChangedEvent = new();

    private static readonly PerRun<SavedPlayer> SavedValues = new(() => new SavedPlayer());
    private static readonly PerRun<DevicePlayer> DeviceValues = new(() => new DevicePlayer());

    public static ref string Name => ref Saved.Name;

    /// <summary>The id under which the backend knows the player; whoever has it can act as the player.</summary>
    public static ref string PlayfabCustomId => ref Saved.PlayfabCustomId;

    /// <summary>When the player first played, as the clock on the wall showed it.</summary>
    public static ref DateTime FirstSession => ref Saved.FirstSession;

    public static ref bool ReceivedRewardForFacebook => ref Saved.ReceivedRewardForFacebook;

    private static ref SavedPlayer Saved => ref SavedValues.Value;

    private static DevicePlayer Device => DeviceValues.Value;

    public static void SetName(string name)
    {
        Name = name;
        Save();
    }

    public static void SetPlayfabCustomId(string id)
    {
        PlayfabCustomId = id;
        Save();
    }

    public static void SetReceivedFacebookReward(bool received)
    {
        ReceivedRewardForFacebook = received;
        Save();
    }

    public static void Refresh() => ChangedEvent.Fire();

    public static string GetTag(string subtag) => $"[PlayerData/{subtag}] ";

    /// <summary>The saved form of the first session's date.</summary>
    public sealed class SaveContainer
    {
        [JsonAlias("ts")]
        public DateTime firstSessionDate;
    }
}
