/*
 * Asks the content server for the package manifest and logs what it lists. The routine logs the
 * time and the address, waits for the request, then logs its outcome before the names and hashes.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Json;

namespace VortaRun.Game;

/// <summary>Notes which packages the content server lists, with their hashes.</summary>
public sealed class DebugAssetBundles : Component
{
    protected override IEnumerator StartedRoutine()
    {
        Log.Info(JsonMapper.ToJson(new Moment { date = GameEngine.Clock.UtcNow }));
        Log.Info($"Getting: {ContentBundleController.GetPath()}{PackageManifest.PackageName}");
        using var request = ContentRecords.OpenPackages().Request(ContentBundleController.GetPath(), PackageManifest.PackageName);
        yield return LimitedWait.For(request);
        Log.Info($"DONE: {request.IsDone}");
        Log.Info($"ERROR:   {request.Error ?? "No error"}");
        // Without a package, a manifest or hashes the chain gives null and the loop runs over an
        // empty list, so a failed request ends quietly after its error is logged.
        foreach (var (name, hash) in request.Package?.Load<PackageManifest>(PackageManifest.AssetName)?.Hashes ?? [])
        {
            Log.Info($"AB: {name} => {hash}");
        }
    }

    /// <summary>
    /// Wraps the time so that the JSON is an object with a named field.
    /// </summary>
    private sealed class Moment
    {
        public DateTime date;
    }
}
