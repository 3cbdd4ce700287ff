using VortaRun.Game;

namespace VortaRun.Studio;

/// <summary>The streets on the ways into races; their PNGs are the assets backdrops/street-1.jpg to street-6.jpg.</summary>
internal static class StreetPicture
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
        [.. Enumerable.Range(1, MapScenes.Count).Select(mapTier => ($"street-{mapTier}", (Action)(() => Show(mapTier))))];

    private static void Show(int mapTier)
    {
        TrackSheet.OpenRoad(mapTier);
        GridCamera.Create(line: 0).Enabled = true;
    }
}
