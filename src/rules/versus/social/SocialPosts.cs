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
    public static void ShareLevel(int level) => TryShare(Share.Create("levelUp", "levelUp_description", [$"{level}"], premium: 0, CashForPost));

    /// <summary>Posts whom the player has beaten, and where.</summary>
    public static void ShareRace(Race race)
    {
        var data = race.raceData;
        var (opponent, kind) = (race.opponent?.Name ?? "", LocalizationManager.GetText(data.NameId ?? ""));
        // Only these climb a ladder that friends know.
        var (text, details) = data.Variant is RaceVariant.Influence or RaceVariant.Master
            ? ("raceWon_description", new[]
            {
                opponent,
                $"{RaceManager.Instance.GetTierData(data.Tier).GetPositionInRace(data.Variant)}",
                kind,
                LocalizationManager.GetText("tier_label", $"{data.Tier}"),
            })
            : ("raceWon_withoutPlace", [kind, opponent]);
        TryShare(Share.Create("raceWon", text, details, premium: 0, CashForPost));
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
