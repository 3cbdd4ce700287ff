/*
 * Pairs the names of start windows with actions that build them on demand. Two are spawned from a
 * path by Show, which creates a camera first; the notification prompt belongs to the menu scene,
 * so that scene is built instead.
 */
using VortaRun.Game.Ads;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>What may stand between the player and the menu.</summary>
internal static class StartSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("start-age", () => Show<AgeTagWindowExample>(AgeWindowBuilder.Path).Show()),
        ("start-old-version", () => Show<ForceVersionPopup>(ForceVersionPopup.Path)),
        ("start-notifications", () => MenuScene.Build().notifPromptWindow!.ShowFor(Notifications.Place.Fuel)),
    ];

    private static T Show<T>(string path)
        where T : class
    {
        MenuCamera.Create(Palette.Asphalt);
        return CreationHelper.SpawnLocal<T>(path, anchor: null)!;
    }
}
