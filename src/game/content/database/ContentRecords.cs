using VortaRun.Engine;
using VortaRun.Game.LiveOps;
using VortaRun.Game.Store;

namespace VortaRun.Game.Content;

/// <summary>The records that travel in the game's packages.</summary>
public static class ContentRecords
{
    /// <summary>The prefix of the names of packages that this version of the game can read.</summary>
    public const string RequiredPrefix = "gamedata_141";

    public static readonly RecordTypes Types = new(
        typeof(GameData),
        typeof(PopupIAP),
        typeof(GameEventHolder),
        typeof(FreeRewardCurrency),
        typeof(FreeRewardChest),
        typeof(FreeRewardSubPart),
        typeof(FreeRewardTankExpansion),
        typeof(FreeRewardBlueprint));

    /// <summary>Where the package that ships with the game lies, beside the program.</summary>
    public static string BuiltInPackage => Path.Combine(AppContext.BaseDirectory, "content", "gamedata.package");

    /// <summary>Puts the records of the package that ships with the game under their names as resource paths.</summary>
    public static void RegisterBuiltIn(Resources resources)
    {
        resources.Register(GameData.BuiltInPath, LoadBuiltIn<GameData>(GameData.BuiltInPath));
        resources.Register(PopupIAP.ResourcePath, LoadBuiltIn<PopupIAP>(PopupIAP.ResourcePath));
    }

    private static Func<T> LoadBuiltIn<T>(string name)
        where T : class => () =>
        AssetPackage.Read(File.ReadAllBytes(BuiltInPackage), Types)?.Load<T>(name)
        ?? throw new InvalidDataException($"{BuiltInPackage} is damaged");
}
