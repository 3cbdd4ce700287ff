namespace VortaRun.Engine;

/// <summary>Fetches asset packages from their servers and keeps those with a known hash on the disk.</summary>
public sealed class AssetPackages(WebClient web, FrameAnswers answers, PackageCache cache, RecordTypes types)
{
    private const int SizeLimit = 64 << 20;

    /// <summary>The hashes stored for a package, newest first.</summary>
    public IReadOnlyList<string> CachedHashes(string name) => PackageName.IsValid(name) ? cache.Hashes(name) : [];

    /// <summary>Removes a stored package whose records turned out to be of no use.</summary>
    public void Forget(string name, string hash) => cache.Remove(name, hash);

    /// <summary>
    /// Requests a package of a server folder (an address ending in "/"). With a hash the stored copy serves when there is
    /// one, and what arrives must match; without one the package is always fetched.
    /// </summary>
    public PackageRequest Request(string folder, string name, string? hash = null)
    {
        var request = new PackageRequest();
        if (!PackageName.IsValid(name))
        {
            answers.Post(() => request.Fail("Package name refused"));
        }
        else if (hash is not null && !PackageCache.IsHash(hash))
        {
            answers.Post(() => request.Fail("Content hash refused"));
        }
        else if (hash is not null && cache.Read(name, hash) is { } stored)
        {
            answers.Post(() => request.Succeed(AssetPackage.Read(stored, types)));
        }
        else if (!WebAddress.TryReadAny(folder + name, out var address) || !WebAddress.IsTrusted(address))
        {
            answers.Post(() => request.Fail("Address refused"));
        }
        else
        {
            request.Download = web.Get(address.AbsoluteUri, maxBytes: SizeLimit);
            request.Download.Completed = download => Receive(request, download, name, hash);
        }
        return request;
    }

    private void Receive(PackageRequest request, WebRequest download, string name, string? hash)
    {
        if (download.Error is not null)
        {
            request.Fail(download.Error, download.ResponseCode);
            return;
        }
        if (hash is not null)
        {
            if (PackageCache.Hash(download.Bytes) != hash)
            {
                request.Fail("Content does not match its hash", download.ResponseCode);
                return;
            }
            cache.Store(name, hash, download.Bytes);
        }
        request.Succeed(AssetPackage.Read(download.Bytes, types), download.ResponseCode);
    }
}
