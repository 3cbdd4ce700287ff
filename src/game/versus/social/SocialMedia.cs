using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.RaceScene;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Versus;

/// <summary>The player's account at the social network.</summary>
public static class SocialMedia
{
    private static readonly string[] Permissions = ["public_profile", "email"];
    private static readonly PerRun<State> Current = new(() => new State());

    /// <summary>Raised when the player has logged in.</summary>
    public static GameEvent FBLoggedInEvent { get; } = new();

    /// <summary>Whether a campaign of the network is on.</summary>
    public static bool isSocialPromoActive => false;

    /// <summary>Whether the player's name is still on its way.</summary>
    public static bool isRefreshingFBUserInfo => Current.Value.IsRefreshing;

    public static string fbName => Current.Value.Name;

    /// <summary>Whether friends have sent anything that the player has not seen.</summary>
    public static bool IsNewNotificationCenterNotif() => false;

    public static void LoginToFb(Action? loggedIn) => Hosted.SocialNetwork.LogIn(Permissions).Then(call =>
    {
        if (call.IsSuccess)
        {
            ReadName();
            FBLoggedInEvent.Fire();
            loggedIn?.Invoke();
        }
    });

    /// <summary>Posts that the player has reached a level.</summary>
    public static void ShareLevel(int level) => Share("levelUp", $"{level}");

    /// <summary>Posts whom the player has beaten, and where.</summary>
    public static void ShareRace(Race race)
    {
        var data = race.raceData;
        Share(
            "raceWon",
            race.opponent?.Name ?? "",
            $"{RaceManager.Instance.GetTierData(data.Tier).GetPositionInRace(data.Variant)}",
            LocalizationManager.GetText(data.NameId ?? ""),
            LocalizationManager.GetText("tier_label", data is DailyRaceData daily ? daily.carNameOverride : $"{data.Tier}"));
    }

    /// <summary>Opens the dialog of a post; whoever is not logged in is asked to log in first.</summary>
    private static void Share(string news, params string[] details)
    {
        if (!Hosted.SocialNetwork.IsLoggedIn)
        {
            LoginToFb(null);
            return;
        }
        Hosted.SocialNetwork.ShareLink(
            content: null,
            LocalizationManager.GetText($"{news}_caption"),
            LocalizationManager.GetText($"{news}_description", details),
            picture: null);
    }

    private static void ReadName()
    {
        Current.Value.IsRefreshing = true;
        Hosted.SocialNetwork.Get("/me").Then(call =>
        {
            Current.Value.IsRefreshing = false;
            Current.Value.Name = call.IsSuccess ? call.Value.GetText("name") ?? "" : "";
        });
    }

    private sealed class State
    {
        public bool IsRefreshing;
        public string Name = "";
    }
}
