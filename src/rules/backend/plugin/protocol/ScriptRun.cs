/*
 * Lets a routine yield on a script that answers through callbacks: the constructor starts it at
 * once, and whichever callback comes fills in the outcome and sets IsDone last.
 */
using VortaRun.Engine;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>A script that a routine can wait for.</summary>
internal sealed class ScriptRun : IWaitable
{
    public ScriptRun(string script, Dictionary<string, object?> parameters, ScriptType type) => PlayFabHelper.ExecuteCloudScript(
        script,
        parameters,
        (value, _) => (Value, IsDone) = (value, true),
        (error, message, _) =>
        {
            PlayFabHelper.Log($"{script}Fail - {error}{(message.Length > 0 ? ", " + message : "")}", type);
            (Error, Message, IsDone) = (error, message, true);
        },
        null,
        type);

    public bool IsDone { get; private set; }

    /// <summary>Why the script failed; <see cref="ErrorType.None"/> when it did not.</summary>
    public ErrorType Error { get; private set; } = ErrorType.None;

    public string Message { get; private set; } = "";

    public string? Value { get; private set; }

    /// <summary>
    /// Also false while the script still runs, so it tells something only once IsDone is true.
    /// </summary>
    public bool HasFailed => Error != ErrorType.None;
}
