using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The way into versus races: opponents know each other by their accounts on the social network.</summary>
internal sealed class VersusLogin
{
    /// <summary>The back key is dead while the player is being logged in, so no wait is endless.</summary>
    private const float LongestWait = 15;

    private const float LongestUpload = 5;

    private bool fbProperlyLoggedIn;
    private bool fbDataUpdating;
    private bool fbDataUpdatedSuccessfully;

    /// <summary>Whether other players can be told who the player is.</summary>
    public bool IsFBDataConditionSatisfied => fbDataUpdatedSuccessfully || Backend.HasFBDataSaved;

    /// <summary>The player has said no to the social network, and needs no word about it.</summary>
    public bool IsDeclined { get; private set; }

    private static PlayFabManager Backend => PlayFabManager.Instance;

    /// <summary>Logs the player in wherever that is missing, and tells of a failure.</summary>
    public IEnumerator Run()
    {
        Log.Info("Starting all versus logins");
        IsDeclined = false;
        yield return LoginToFacebook();
        if (fbProperlyLoggedIn)
        {
            yield return LoginToPlayfab();
        }
        Log.Info("Finished all versus logins");
    }

    private static IEnumerator WaitWhile(Func<bool> isRunning, float longest)
    {
        for (var left = longest; left >= 0 && isRunning();)
        {
            yield return null;
            // The player may take any time before a service's own screen.
            left -= SceneObject.FindFirst<ServiceDialog>() == null ? GameEngine.Time.FrameTime : 0;
        }
    }

    private IEnumerator LoginToFacebook()
    {
        if (!SocialMedia.FBIsLoggedIn)
        {
            Log.Info("FB session isnt valid, logging in");
            SocialMedia.LoginToFb(null, () => IsDeclined = true);
            yield return WaitWhile(() => SocialMedia.isFbLoggingIn || SocialMedia.isConfirmingLogin, LongestWait);
            Log.Info($"FB login finished, success={SocialMedia.FBIsLoggedIn}");
        }
        if (SocialMedia.FBIsLoggedIn && !SocialMedia.isFBUserInfoCurrent)
        {
            Log.Info("Waiting for FB user info");
            if (!SocialMedia.isRefreshingFBUserInfo)
            {
                SocialMedia.RefreshFBUserInfo();
            }
            yield return WaitWhile(() => SocialMedia.isRefreshingFBUserInfo, LongestWait);
            Log.Info($"FB user info finished, success={SocialMedia.isFBUserInfoCurrent}");
        }
        fbProperlyLoggedIn = SocialMedia.FBIsLoggedIn && SocialMedia.isFBUserInfoCurrent;
        if (!fbProperlyLoggedIn && !IsDeclined)
        {
            CreateLoginFailurePopup();
        }
    }

    private IEnumerator LoginToPlayfab()
    {
        if (!Backend.IsLoggedIn)
        {
            Log.Info("Player isnt logged into playfab, logging in");
            if (!Backend.IsLoggingIn)
            {
                Backend.Login();
            }
            yield return WaitWhile(() => Backend.IsLoggingIn, LongestWait);
            Log.Info($"Playfab login finished, success={Backend.IsLoggedIn}");
        }
        if (!Backend.IsLoggedIn)
        {
            CreateLoginFailurePopup();
            yield break;
        }
        Log.Info("Updating fb data");
        fbDataUpdating = true;
        Backend.UpdateFacebookData(
            SocialMedia.fbId, SocialMedia.fbName, () => FbDataUpdateFinished(true), () => FbDataUpdateFinished(false));
        VersusManager.Instance.RefreshPlayerAvatar();
        if (Backend.HasFBDataSaved)
        {
            Log.Info("Player had FB data previously, skipping the wait");
            yield break;
        }
        yield return WaitWhile(() => fbDataUpdating, LongestUpload);
        Log.Info($"FB data update finished, success={fbDataUpdatedSuccessfully}, timedOut={fbDataUpdating}");
        FbDataUpdateFinished(false);
        if (!fbDataUpdatedSuccessfully)
        {
            CreateLoginFailurePopup();
        }
    }

    /// <summary>Notes how the upload ended, unless it has ended before.</summary>
    private void FbDataUpdateFinished(bool success)
    {
        if (fbDataUpdating)
        {
            (fbDataUpdating, fbDataUpdatedSuccessfully) = (false, success);
        }
    }

    private static void CreateLoginFailurePopup() => PopupManager.CreateNoNetPopup(MenuControl.instance!.GoBack);
}
