using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>What the player tells the friends, and what that pays.</summary>
internal static class SocialPosts
{
    private const string PageKey = "share_link_url";
    private const string PictureKey = "share_picture_url";
    private const int CashForPost = 500;

    /// <summary>Posts that the player has reached a level.</summary>
    public static void ShareLevel(int level) => TryShare(Share.Create("levelUp", [$"{level}"], premium: 0, CashForPost));

    /// <summary>Posts whom the player has beaten, and where.</summary>
    public static void ShareRace(Race race)
    {
        var data = race.raceData;
        string[] details =
        [
            race.opponent?.Name ?? "",
            $"{RaceManager.Instance.GetTierData(data.Tier).GetPositionInRace(data.Variant)}",
            LocalizationManager.GetText(data.NameId ?? ""),
            LocalizationManager.GetText("tier_label", data is DailyRaceData daily ? daily.carNameOverride : $"{data.Tier}"),
        ];
        TryShare(Share.Create("raceWon", details, premium: 0, CashForPost));
    }

    /// <summary>Opens the dialog of a post, which pays once it is posted; whoever is not logged in is asked to log in instead.</summary>
    private static void TryShare(Share share)
    {
        if (!SocialMedia.FBIsLoggedIn)
        {
            SocialMedia.LoginToFb(null);
            return;
        }
        Hosted.SocialNetwork.ShareLink(FindAddress(PageKey), share.Title, share.Description, FindAddress(PictureKey)).Then(call =>
        {
            if (call.IsSuccess)
            {
                PlayerData.AddCurrency(CurrencyType.Premium, share.PremiumReward, refresh: true);
                PlayerData.AddCurrency(CurrencyType.Cash, share.CashReward, refresh: true);
            }
            else
            {
                Log.Info($"Not shared: {call.Error!.Message}");
            }
        });
    }

    private static Uri? FindAddress(string setting) =>
        Uri.TryCreate(ParameterManager.Instance.Find(setting), UriKind.Absolute, out var address) ? address : null;
}
