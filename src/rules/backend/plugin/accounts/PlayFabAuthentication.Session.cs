using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

// Questions about a session that is open.
public static partial class PlayFabAuthentication
{
    public static void CheckSessionTicket(EmptyResult? OnSuccess, Error? OnFail) => RunWithoutValue("CheckSessionTicket", OnSuccess, OnFail);

    public static void SetSessionTicket(EmptyResult? OnSuccess, Error? OnFail) => RunWithoutValue("SetSessionTicket", OnSuccess, OnFail);

    /// <summary>Reads the player's name and the identities that lead to the account.</summary>
    public static void GetAccountInfo(UserDataResult? OnSuccess, Error? OnFail) => CheckSessionTicket(
        () => Ask(Hosted.Backend.GetAccountInfo(), account => OnSuccess?.Invoke(UserData.From(account)), OnFail),
        OnFail);

    public static void GetTime(DateTimeResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.GetTime(), time => OnSuccess?.Invoke(time), OnFail);
        }
    }

    /// <summary>Reads the published revisions of the scripts without a new login.</summary>
    public static void GetCloudScriptVersions(EmptyResult? OnSucces, Error? OnFail) => Ask(
        Hosted.Backend.GetTitleData([RevisionsKey]),
        published =>
        {
            SetRevisions(published.GetValueOrDefault(RevisionsKey, "{}"));
            OnSucces?.Invoke();
        },
        OnFail);

    private static void RunWithoutValue(string script, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            ExecuteCloudScript(script, [], (_, _) => OnSuccess?.Invoke(), (error, message, _) => OnFail?.Invoke(error, message), null);
        }
    }

    private static bool HasAccess(Error? OnFail)
    {
        var access = PlayFabHelper.CheckAccess();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
        }
        return access == ErrorType.None;
    }

    private static void Ask<T>(ServiceCall<T> question, Action<T> answered, Error? OnFail) => question.Then(call =>
    {
        if (call.IsSuccess)
        {
            answered(call.Value);
        }
        else
        {
            OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message);
        }
    });
}
