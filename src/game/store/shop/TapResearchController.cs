/*
 * Prepares the hosted survey wall and opens it on demand. Init subscribes to the wall and to
 * network changes, and being online starts Prepare, which logs in to the backend, configures the
 * wall and asks for a placement. Show goes through Prepare again before it opens the wall, so it
 * judges by a placement that was just fetched. The fields inited and myPlacement carry the state
 * from one run to the next.
 */
using System.Collections;
using System.Security.Cryptography;
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Game;

/// <summary>Lets the player answer surveys for gold; payouts are tied to the backend's account.</summary>
public sealed class TapResearchController : MonoSingleton<TapResearchController>
{
    private const string TokenKey = "survey_wall_token";
    private const string PlacementKey = "survey_wall_placement";
    private const string TITLE_TEXT = "Vorta Run";
    private const string TEXT_COLOR = "#454545";
    private const string BAR_COLOR = "#FFFFFF";

    /// <summary>
    /// Stays true once the wall has been configured; until then each Prepare tries the login and
    /// the configuration anew.
    /// </summary>
    private bool inited;
    /// <summary>
    /// Null before the first answer and after a failed one; PrepareAndShow treats both as having no
    /// surveys.
    /// </summary>
    private SurveyPlacement? myPlacement;

    private static string PlacementId => ParameterManager.Instance.Find(PlacementKey) ?? "";

    /// <summary>Asks for surveys before the player does.</summary>
    public void ReInitPlacement() => StartCoroutine(Prepare());

    /// <summary>Shows the surveys, or says that there are none.</summary>
    public void Show() => RestartCoroutine(PrepareAndShow);

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Hosted.SurveyWall.RewardReceived.Add(OnReceiveReward);
        Hosted.SurveyWall.Dismissed.Add(OnSurveyWallDismissed);
        Connectivity.networkStateChange.Add(PrepareOnline);
        // The subscription tells of later changes, so a connection that is already there has to be
        // handled by this call.
        PrepareOnline(Connectivity.IsInternetConnected());
    }

    private static void OnSurveyWallDismissed() => MenuControl.instance?.ShowPane(PaneType.Main, canBackToPrevious: false);

    /// <summary>Who sees this can't find the account by it.</summary>
    private static string HideIdentity(string accountId) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(accountId)));

    private static void OnReceiveReward(SurveyReward reward)
    {
        // The payout has to stay the first condition: it then happens in any scene, and just the
        // popup depends on the menu.
        if (PartnerGold.TryPaySurvey(reward) && GameEngine.Scenes.ActiveName == SceneNames.Menu)
        {
            PopupManager.CreateIAPSuccessPopup(Reward.WithPremium(reward.Amount), null);
        }
    }

    /// <summary>Brings the player's account along, which versus races need too.</summary>
    private void PrepareOnline(bool isConnected)
    {
        if (isConnected && !inited)
        {
            ReInitPlacement();
        }
    }

    private IEnumerator PrepareAndShow()
    {
        yield return Prepare();
        if (myPlacement is { IsAvailable: true })
        {
            Hosted.SurveyWall.ShowSurveyWall(PlacementId);
        }
        else
        {
            PopupManager.CreateNoFreeGoldPopup();
        }
    }

    private IEnumerator Prepare()
    {
        if (!inited)
        {
            yield return LogIn();
            inited = TryConfigure();
        }
        // Checked anew instead of in an else, so that a configuration that has just succeeded goes
        // on to the placement in the same run.
        if (inited)
        {
            var placement = Hosted.SurveyWall.InitPlacement(PlacementId);
            yield return placement;
            myPlacement = placement.IsSuccess ? placement.Value : null;
        }
    }

    private static IEnumerator LogIn()
    {
        var backend = PlayFabManager.Instance;
        if (!backend.IsLoggedIn && !backend.IsLoggingIn && Device.IsConnected())
        {
            backend.Login();
        }
        // Also waits for a login that was begun elsewhere. The wait ends when a login fails too,
        // so TryConfigure checks the outcome.
        yield return Wait.Until(() => !backend.IsLoggingIn);
    }

    private static bool TryConfigure()
    {
        // The wall's user identifier is made from this account id; returning false leaves inited
        // unset, and the next Prepare tries again.
        if (!PlayFabManager.Instance.IsLoggedIn || PlayerData.PlayfabCustomId == "")
        {
            return false;
        }
        Hosted.SurveyWall.Configure(PrivateSettings.Find(TokenKey) ?? ParameterManager.Instance.Find(TokenKey) ?? "");
        Hosted.SurveyWall.SetUniqueUserIdentifier(HideIdentity(PlayerData.PlayfabCustomId));
        Hosted.SurveyWall.Customize(TITLE_TEXT, TEXT_COLOR, BAR_COLOR);
        return true;
    }
}
