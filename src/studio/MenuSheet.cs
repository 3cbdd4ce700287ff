/*
 * Pairs a menu screen's name with an action that, when run, registers the content and creates the
 * sample player before it builds the scene.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>The standing screens of the menu.</summary>
internal static class MenuSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("menu-main", () => Show(PaneType.Main)),
    ];

    private static void Show(PaneType pane)
    {
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
        SamplePlayer.Create();
        MenuScene.Build();
    }
}
