using VortaRun.Game.Career;
using VortaRun.Game.RaceScene;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Versus;

// What the player tells the friends.
public static partial class SocialMedia
{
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
}
