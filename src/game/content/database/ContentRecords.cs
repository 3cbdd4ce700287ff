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

    /// <summary>Puts the records of the package that ships with the game under their names as resource paths.</summary>
    public static void RegisterBuiltIn(Resources resources, string packagePath)
    {
        var package = new Lazy<AssetPackage>(() => AssetPackage.Read(File.ReadAllBytes(packagePath), Types)
            ?? throw new InvalidDataException($"{packagePath} is damaged"));
        resources.Register(GameData.BuiltInPath, () => Load<GameData>(GameData.BuiltInPath));
        resources.Register(PopupIAP.ResourcePath, () => Load<PopupIAP>(PopupIAP.ResourcePath));

        T Load<T>(string name)
            where T : class =>
            package.Value.Load<T>(name) ?? throw new InvalidDataException($"{packagePath} lacks {name}");
    }
}
