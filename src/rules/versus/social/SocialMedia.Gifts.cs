using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.Versus;

// Gifts from friends, and the favours that the player does them.
public static partial class SocialMedia
{
    private static readonly PerRun<SocialGift> FuelGift = new(() => new(RewardType.Fuel, "FUEL", "RFF", "SAF"));
    private static readonly PerRun<SocialGift> BoostGift = new(() => new(RewardType.PowerBoost, "PB", "RFPB", "SAPB"));

    public static SocialGift Fuel => FuelGift.Value;

    public static SocialGift PowerBoost => BoostGift.Value;

    /// <summary>Whether the player has seen what friends have sent.</summary>
    public static bool dailyNotifCenterNotifOnce
    {
        get => Current.Value.HasSeenGifts;
        set => Current.Value.HasSeenGifts = value;
    }

    public static SocialGift GetGift(RewardType reward) => reward == RewardType.Fuel ? Fuel : PowerBoost;

    /// <summary>Whether something of the friends waits that the player has not seen.</summary>
    public static bool IsNewNotificationCenterNotif() =>
        Device.IsConnected()
        && !dailyNotifCenterNotifOnce
        && TutorialManager.Instance.IsDone
        && (Fuel.Count > 0
            || PowerBoost.Count > 0
            || (FBIsLoggedIn && (Donors.Ids.Count > 0 || Requesters.Ids.Count > 0))
            || !IsDailyCompleted);

    /// <summary>Whether everything that a friend can get in return has been sent.</summary>
    internal static bool IsServed(string friendId, bool isRequester) =>
        Fuel.WasSentTo(friendId, isRequester) && PowerBoost.WasSentTo(friendId, isRequester);

    /// <summary>Notes a gift that answers friends: who gave leaves the list at once, who asked once both kinds were sent.</summary>
    internal static void MarkServed(SocialGift gift, IReadOnlyList<string> friendIds, bool isRequester)
    {
        foreach (var id in friendIds)
        {
            gift.MarkSent(id, isRequester);
            if (!isRequester)
            {
                Donors.Remove(id);
            }
            else if (IsServed(id, isRequester))
            {
                Requesters.Remove(id);
            }
        }
        GameEngine.Preferences.Flush();
    }
}
