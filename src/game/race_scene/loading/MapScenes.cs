namespace VortaRun.Game;

/// <summary>The scenes in which races are driven, one for each map tier.</summary>
public static class MapScenes
{
    private static readonly string[] Names =
        ["Game_Factory", "Game_Ghetto", "Game_Highway", "Game_ChinaTown", "Game_Vegas", "Game_Carrier"];

    public static int Count => Names.Length;

    /// <summary>The scene of a map tier from 1 on; the first one for a tier without a map.</summary>
    public static string GetName(int mapTier) => Names[mapTier >= 1 && mapTier <= Names.Length ? mapTier - 1 : 0];
}
