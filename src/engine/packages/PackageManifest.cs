namespace VortaRun.Engine;

/// <summary>The list of a folder's packages with their content hashes; itself a record in the folder's package "main".</summary>
public sealed class PackageManifest
{
    /// <summary>The name of the package that holds the manifest.</summary>
    public const string PackageName = "main";

    /// <summary>The name of the manifest inside its package.</summary>
    public const string AssetName = "assetbundlemanifest";

    /// <summary>The hash of each package by its name.</summary>
    public Dictionary<string, string> Hashes { get; set; } = [];
}
