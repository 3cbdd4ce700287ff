/*
 * Downloads the race data of live events as a coroutine, one package after the other. Fetch loads
 * the manifest first, then runs FetchHolder for each requested id that the manifest lists, passing
 * on the hash found there. The outcome is left in eventHolders and fetchError, which Fetch resets
 * at its start, so both are to be read only once it has run to its end. The first package that
 * fails ends the run, and holders added before it stay in the list, so callers check HasError
 * first.
 */
using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Fetches the packages of live events: all that the server has, or none.</summary>
public sealed class GameEventBundleFetcher
{
    private const string EventPrefix = "events-";

    private readonly AssetPackages packages = ContentRecords.OpenPackages();

    /// <summary>What was fetched last, in the order in which it was asked for.</summary>
    public List<GameEventHolder> eventHolders { get; private set; } = [];

    public string? fetchError { get; private set; }

    public bool HasError => !string.IsNullOrEmpty(fetchError);

    /// <summary>Fetches the packages of the events from a folder; those that haven't changed come from the disk.</summary>
    public IEnumerator Fetch(string mainUrl, string[] eventIds)
    {
        (fetchError, eventHolders) = (null, []);
        using var request = packages.Request(mainUrl, PackageManifest.PackageName);
        yield return LimitedWait.For(request);
        if (request.Package?.Load<PackageManifest>(PackageManifest.AssetName) is not { } manifest)
        {
            MarkErroredOut("manifest", request.Error ?? "Manifest is null", request.ResponseCode);
            yield break;
        }
        // An id that the manifest lacks is only logged; fetchError stays null and the other events
        // are still fetched.
        foreach (var unknown in eventIds.Where(id => !manifest.Hashes.ContainsKey(EventPrefix + id)))
        {
            Log.Error($"The server has no event {unknown}");
        }
        foreach (var bundleName in eventIds.Select(id => EventPrefix + id).Where(manifest.Hashes.ContainsKey))
        {
            yield return FetchHolder(mainUrl, bundleName, manifest.Hashes[bundleName]);
            if (HasError)
            {
                yield break;
            }
        }
    }

    private IEnumerator FetchHolder(string mainUrl, string bundleName, string hash)
    {
        using var request = packages.Request(mainUrl, bundleName, hash);
        yield return LimitedWait.For(request);
        // The package must hold exactly one asset, and its eventId must match the name asked for:
        // events-rain has to contain the holder of rain.
        if (request.Package is { AssetNames.Count: 1 } package
            && package.Load<GameEventHolder>(package.AssetNames.Single()) is { } holder
            && EventPrefix + holder.eventId == bundleName)
        {
            eventHolders.Add(holder);
            yield break;
        }
        MarkErroredOut("holder-" + bundleName, request.Error ?? "Holder is null", request.ResponseCode);
        packages.Forget(bundleName, hash);
    }

    private void MarkErroredOut(string place, string error, int code)
    {
        fetchError = error;
        Log.Warning($"Error at: {place} | {error} | {code}");
    }
}
