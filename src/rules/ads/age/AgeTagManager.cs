using System.Collections;
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.ProjectPluginParameters;

namespace ZLT.Ads;

/// <summary>Knows the player's age and the rules that go with it.</summary>
public sealed class AgeTagManager : MonoSingleton<AgeTagManager>
{
    /// <summary>The age of a player who hasn't told it.</summary>
    public const int UnknownAge = -1;

    private const string AgePrefsKey = "UserAge";
    private const string UrlKey = "url_ad_tag_config";

    /// <summary>The least age of each content rating.</summary>
    public static readonly IReadOnlyDictionary<string, int> esrbToAge = new Dictionary<string, int>
    {
        ["E"] = 0,
        ["E10+"] = 10,
        ["T"] = 13,
        ["M17+"] = 17,
        ["AO"] = 18,
    };

    private static readonly PerRun<AgeTagConfig?> Config = new(() => null);

    /// <summary>The rules that the game was built with.</summary>
    public static AgeTagConfig defaultConfig { get; } = new();

    public static AgeTagConfig? currentConfig => Config.Value;

    /// <summary>Whether there are rules: downloaded ones, those of an earlier start, or the built-in ones.</summary>
    public static bool isConfigSet => currentConfig != null;

    private static SafeFile Stored => new(Path.Combine(GameEngine.Options.Folders.Data, "AgeConfig", "AgeConfig.txt"));

    public static int GetAge() => GameEngine.Preferences.GetInt(AgePrefsKey, UnknownAge);

    public static void SetAge(int age) => GameEngine.Preferences.SetInt(AgePrefsKey, age);

    /// <summary>Fetches the rules when there is a connection; without an answer the last ones hold.</summary>
    public void DownloadAndSetConfig(bool isConnected)
    {
        if (!isConfigSet)
        {
            StartCoroutine(Download(isConnected));
        }
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());

    private static AgeTagConfig LoadLastOrDefault() => Stored.Read(Parse, out _) ?? defaultConfig;

    private static AgeTagConfig Parse(byte[] content) =>
        AgeTagConfig.FromJson(Encoding.UTF8.GetString(content));

    private static IEnumerator Download(bool isConnected)
    {
        if (isConnected && ParameterManager.Instance.Find(UrlKey) is { } address)
        {
            using WebRequest request = GameEngine.Web.Get(address);
            yield return LimitedWait.For(request);
            if (request.IsDone && request.Error == null)
            {
                ParseData(request.Bytes);
            }
            else
            {
                Log.Warning($"No configuration: {request.Error ?? "Timed out"}");
            }
        }

        Config.Value ??= LoadLastOrDefault();
        Log.Info(Config.Value.ToDebug());
    }

    private static void ParseData(byte[] data)
    {
        try
        {
            Config.Value = Parse(data);
            Stored.Write(data);
        }
        catch (Exception error)
        {
            Log.Error($"The configuration doesn't read: {error.Message}");
        }
    }
}
