using System.Collections;
using Extensions.Printables;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Chooses at each start the package that the content database comes from: a downloaded one, or the one that ships with the game.</summary>
public sealed class ContentBundleController : MonoSingleton<ContentBundleController>
{
    /// <summary>The name of the content that the program was built with.</summary>
    public const string BuiltInName = "default";

    private const string FOLDER_PATH = "content/";
    private const string UrlKey = "content_url";
    private const string BuiltInUrl = $"https://{WebAddress.StandInHost}/packages/";

    private readonly AssetPackages packages = ContentRecords.OpenPackages();

    private GameData? downloaded;
    private PopupIAP? downloadedGate;
    private ContentTexts? downloadedTexts;

    /// <summary>What the server has; none when it can't be asked.</summary>
    private PackageManifest? manifest;

    /// <summary>Whether the choice has been made.</summary>
    public bool isChecked { get; private set; }

    public bool isContentDownloaded => downloaded != null;

    /// <summary>The folder of the content server.</summary>
    public static string GetPath() => ParameterManager.Instance.Find(UrlKey) ?? BuiltInUrl;

    public static string GetContentName(string gameDataName) => FOLDER_PATH + gameDataName;

    /// <summary>Tries to get hold of a package; <see cref="isChecked"/> tells when that has ended, well or not.</summary>
    public void CheckContent(string gameDataName)
    {
        isChecked = false;
        (downloaded, manifest) = (null, null);
        StartCoroutine(Check(gameDataName));
    }

    /// <summary>The database of the chosen package, ready for use.</summary>
    public GameData LoadContent()
    {
        GameData data = downloaded
            ?? GameData.BuiltIn
            ?? throw new InvalidOperationException("The game was built without its content");
        data.Setup();
        if (isContentDownloaded && downloadedGate != null)
        {
            PopupIAP.Replace(downloadedGate);
        }
        if (isContentDownloaded && downloadedTexts != null)
        {
            GameLanguages.TakePublished(downloadedTexts);
        }
        Log.Info(isContentDownloaded
            ? " - LoadContent() content is downloaded"
            : " - LoadContent() content is loaded from the default file 'gamedata'");
        return data;
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());

    private static bool IsForThisGame(string name) => name.StartsWith(ContentRecords.RequiredPrefix, StringComparison.Ordinal);

    private IEnumerator Check(string name)
    {
        Log.Info($"start CheckContent, gameDataName: {name}\n Required prefix: {ContentRecords.RequiredPrefix}");
        if (!IsForThisGame(name))
        {
            Log.Info($"Gamedata doesnt start with required prefix, forcing local, gameDataName: {name}");
            RemoteConfig.Instance.LastSavedContentName = BuiltInName;
            FinishChecking();
            yield break;
        }

        if (Connectivity.IsInternetConnected())
        {
            yield return FetchManifest();
        }

        string[] names = [.. new[] { name, RemoteConfig.Instance.LastSavedContentName }.Where(IsForThisGame).Distinct()];

        // While the server has the wanted package, the last one was only replaced, and serves until the new one can be had.
        string[] choice = IsWithdrawn(name) ? Array.FindAll(names, candidate => !IsWithdrawn(candidate)) : names;
        for (var i = 0; i < choice.Length && !isContentDownloaded; i++)
        {
            yield return Load(choice[i]);
        }
        if (choice.Length == 0)
        {
            RemoteConfig.Instance.LastSavedContentName = BuiltInName;
        }

        foreach (var withdrawn in names.Where(old => IsWithdrawn(old) && old != RemoteConfig.Instance.LastSavedContentName))
        {
            Log.Info($"The server has no {withdrawn}, only {manifest!.Hashes.Keys.ToPrintableString()}");
            ForgetAll(withdrawn);
        }

        FinishChecking();
    }

    /// <summary>
    /// Whether the server has said that it no longer has a package. While the operators' values are unknown, it may only have been
    /// replaced by one whose name will come with them.
    /// </summary>
    private bool IsWithdrawn(string name) =>
        RemoteConfig.Instance.IsCurrent && manifest?.Hashes.ContainsKey(GetContentName(name)) == false;

    private void ForgetAll(string name)
    {
        foreach (var hash in packages.CachedHashes(GetContentName(name)))
        {
            packages.Forget(GetContentName(name), hash);
        }
    }

    private IEnumerator FetchManifest()
    {
        using PackageRequest request = packages.Request(GetPath(), PackageManifest.PackageName);
        yield return LimitedWait.For(request);
        manifest = request.Package?.Load<PackageManifest>(PackageManifest.AssetName);
        if (manifest == null)
        {
            Log.Warning($"manifest Request error: {GetReason(request)} ({request.ResponseCode})");
        }
    }

    /// <summary>Takes a package from the disk, or else from the server.</summary>
    private IEnumerator Load(string name)
    {
        if (packages.CachedHashes(GetContentName(name)) is [var stored, ..])
        {
            Log.Info($"cached version hash: {stored}");
            yield return DownloadContent(name, stored);
        }

        if (!isContentDownloaded && manifest?.Hashes.GetValueOrDefault(GetContentName(name)) is { } listed)
        {
            yield return DownloadContent(name, listed);
        }
    }

    private IEnumerator DownloadContent(string name, string hash)
    {
        Log.Info($"started DownloadContent for item: {name}, with hash: {hash}");
        PackageRequest request = packages.Request(GetPath(), GetContentName(name), hash);
        yield return LimitedWait.For(request);
        if (!request.IsDone)
        {
            // What is still arriving goes on behind the menu, and is there at the next start.
            Log.Warning($"content Request error: {GetReason(request)} ({request.ResponseCode})");
            yield break;
        }

        downloaded = request.Package?.Load<GameData>(name) is { } content && DrawnNames.Include(content) ? content : null;
        downloadedGate = request.Package?.Load<PopupIAP>(PopupIAP.ResourcePath);
        downloadedTexts = request.Package?.Load<ContentTexts>(ContentTexts.PackageName);
        if (isContentDownloaded)
        {
            RemoteConfig.Instance.LastSavedContentName = name;
        }
        else
        {
            Log.Warning($"content Request error: {GetReason(request)} ({request.ResponseCode})");
            packages.Forget(GetContentName(name), hash);
        }
    }

    private void FinishChecking()
    {
        if (downloaded?.packedAt < GameData.BuiltIn?.packedAt)
        {
            Log.Info("The game has been updated since the content was published: its own is newer");
            downloaded = null;
        }

        isChecked = true;
        Log.Info(isContentDownloaded ? "FinishChecking SUCCESS" : "FinishChecking FAIL");
    }

    private static string GetReason(PackageRequest request) =>
        request.Error ?? (request.IsDone ? "it has no content that this program knows" : "Timed out");
}
