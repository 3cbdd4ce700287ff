using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The records that travel in the game's packages.</summary>
public static class ContentRecords
{
    /// <summary>The prefix of the names of packages that this version of the game can read.</summary>
    public const string RequiredPrefix = "gamedata_141";

    public static readonly RecordTypes Types = new(
        typeof(GameData),
        typeof(PopupIAP),
        typeof(ContentTexts),
        typeof(GameEventHolder),
        typeof(FreeRewardCurrency),
        typeof(FreeRewardChest),
        typeof(FreeRewardSubPart),
        typeof(FreeRewardTankExpansion),
        typeof(FreeRewardBlueprint));

    /// <summary>Where the package that ships with the game lies, beside the program.</summary>
    public static string BuiltInPackage => Path.Combine(AppContext.BaseDirectory, "content", "gamedata.package");

    /// <summary>Where packages are downloaded from servers and kept for later.</summary>
    public static AssetPackages OpenPackages() =>
        new(GameEngine.Web, GameEngine.Answers, new PackageCache(Path.Combine(GameEngine.Options.Folders.Cache, "packages")), Types);

    /// <summary>
    /// Puts the records of the package that ships with the game under their names as resource paths. Reading them starts
    /// at once beside everything else that a program does at its start.
    /// </summary>
    public static void RegisterBuiltIn(Resources resources)
    {
        var reading = Task.Run(() =>
            AssetPackage.Read(File.ReadAllBytes(BuiltInPackage), Types) is { } package
            && package.Load<GameData>(GameData.BuiltInPath) is { } data
            && package.Load<PopupIAP>(PopupIAP.ResourcePath) is { } gate
                ? (data, gate)
                : throw new InvalidDataException($"{BuiltInPackage} is damaged"));
        resources.Register(GameData.BuiltInPath, () => reading.GetAwaiter().GetResult().data);
        resources.Register(PopupIAP.ResourcePath, () => reading.GetAwaiter().GetResult().gate);
    }
}
