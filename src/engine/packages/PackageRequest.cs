namespace VortaRun.Engine;

/// <summary>A package on its way from the cache or a server; a routine can wait for it.</summary>
public sealed class PackageRequest : IWaitable, IDisposable
{
    private bool isReleased;

    public bool IsDone { get; private set; }

    /// <summary>Why there is no package; none after a success.</summary>
    public string? Error { get; private set; }

    /// <summary>The status of the server's reply; 0 when no server was asked or none replied.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>The package; none after a failure, and when the content was no package.</summary>
    public AssetPackage? Package { get; private set; }

    /// <summary>How much has arrived from the server so far.</summary>
    public long BytesReceived => Download?.BytesReceived ?? 0;

    internal WebRequest? Download { get; set; }

    /// <summary>Ends the request; a package already taken from it stays.</summary>
    public void Dispose()
    {
        isReleased = true;
        Download?.Dispose();
    }

    internal void Succeed(AssetPackage? package, int code = 0) => Complete(package, null, code);

    internal void Fail(string error, int code = 0) => Complete(null, error, code);

    private void Complete(AssetPackage? package, string? error, int code)
    {
        if (isReleased)
        {
            return;
        }
        Package = package;
        Error = error;
        ResponseCode = code;
        IsDone = true;
    }
}
