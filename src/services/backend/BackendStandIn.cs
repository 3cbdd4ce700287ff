using System.Security.Cryptography;
using System.Text.Json;

namespace VortaRun.Services;

/// <summary>A backend on this machine, with accounts, about two hundred other players and the scripts of the versus races.</summary>
public sealed partial class BackendStandIn : StandIn, IBackend
{
    private const int SecretLength = 24;
    private const string SecretName = "backend_signing_secret";

    private static readonly JsonSerializerOptions ScriptFormat = new() { IncludeFields = true };

    private readonly ServiceStore<BackendState> store;
    private readonly BackendScripts scripts;
    private readonly Dictionary<string, BackendAccount> announcedTickets = [];
    private BackendAccount? player;

    public BackendStandIn(ServiceEnvironment environment, StaticFilesStandIn files)
        : base(environment)
    {
        store = new ServiceStore<BackendState>(environment, "backend");
        SigningSecret = PrivateSettings.Find(SecretName) ?? MakeSecret();
        DateTime Now() => Environment.Clock.UtcNow;
        var population = new BackendPopulation(environment);
        var boards = new BackendBoards(population, environment.Seed);
        scripts = new BackendScripts(store.Content, population, boards, Now);
        new BackendPages(boards, () => player, Now).Serve(files);
    }

    public string TitleId { get; set; } = "";

    public string SigningSecret { get; }

    /// <summary>Values that the operators have published for the whole game.</summary>
    public Dictionary<string, string> TitleData { get; } = [];

    /// <summary>Stops every script with this error code of the backend; none lets them run.</summary>
    public int? ScriptError { get; set; }

    /// <summary>Gives a script's whole reply in place of the script; none lets the script run.</summary>
    public Func<string, object?>? ScriptReply { get; set; }

    public ServiceCall<IReadOnlyDictionary<string, string>> GetTitleData(IReadOnlyList<string> keys) =>
        Answer<IReadOnlyDictionary<string, string>>(
            "get title data",
            () => TitleData.Where(entry => keys.Contains(entry.Key)).ToDictionary());

    public ServiceCall<DateTime> GetTime() => Answer("get time", () => Environment.Clock.UtcNow);

    public ServiceCall<BackendScriptResult> ExecuteScript(
        string name, IReadOnlyDictionary<string, object?> parameters, int? revision = null)
    {
        // Written at once, as a request would be: what the caller changes later must not travel with it.
        var sent = JsonSerializer.SerializeToElement(parameters, ScriptFormat)
            .EnumerateObject()
            .ToDictionary(parameter => parameter.Name, parameter => parameter.Value);
        return Answer($"run {name}", () => Run(name, sent));
    }

    private static string RandomText(int length) =>
        RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", length);

    private string MakeSecret()
    {
        if (store.Content.SigningSecret.Length == 0)
        {
            store.Content.SigningSecret = RandomText(SecretLength);
            store.Save();
        }
        return store.Content.SigningSecret;
    }

    private BackendScriptResult Run(string name, Dictionary<string, JsonElement> parameters)
    {
        RequireLogin();
        if (ScriptError is { } code)
        {
            return Stopped(name, code);
        }
        if (ScriptReply?.Invoke(name) is { } reply)
        {
            return new BackendScriptResult(name, JsonSerializer.SerializeToElement(reply));
        }
        object result;
        try
        {
            var value = scripts.Run(name, FindCaller(name, parameters), parameters);
            result = value is null ? new { ResultType = 0 } : new { ResultType = 0, Value = value };
            store.Save();
        }
        catch (ScriptResultException ending)
        {
            result = new { ending.ResultType, Value = ending.Message };
        }
        return new BackendScriptResult(name, JsonSerializer.SerializeToElement(result)) { ApiRequestsIssued = 1 };
    }

    private static BackendScriptResult Stopped(string name, int code)
    {
        var data = JsonSerializer.SerializeToElement(new { apiError = new { errorCode = code, errorMessage = $"Error {code}" } });
        return new BackendScriptResult(name, null)
        {
            Logs = [new BackendScriptLog("Error", "API request failed", data)],
            Error = new BackendScriptError("CloudScriptAPIRequestError", $"Error {code}", ""),
        };
    }

    /// <summary>The account whose session the call names, which need not be the one that has logged in since.</summary>
    private BackendAccount FindCaller(string name, Dictionary<string, JsonElement> parameters)
    {
        var ticket = parameters.TryGetValue("SessionTicket", out var given) && given.ValueKind == JsonValueKind.String
            ? given.GetString()!
            : "";
        if (name == "SetSessionTicket" && ticket == sessionTicket)
        {
            Announce(ticket, RequireLogin());
        }
        if (!announcedTickets.TryGetValue(ticket, out var caller))
        {
            throw new ScriptResultException(BackendScripts.WrongSessionTicket);
        }
        JsonElement? token = parameters.TryGetValue("Token", out var signed) ? signed : null;
        if (!BackendToken.IsValid(token, SigningSecret, ticket, Environment.Clock.UtcNow))
        {
            throw new ScriptResultException(BackendScripts.InvalidToken);
        }
        return caller;
    }

    /// <summary>Takes a session's ticket; the one before it has expired.</summary>
    private void Announce(string ticket, BackendAccount account)
    {
        foreach (var (expired, _) in announcedTickets.Where(entry => entry.Value == account).ToList())
        {
            announcedTickets.Remove(expired);
        }
        announcedTickets[ticket] = account;
    }
}
