/*
 * Pairs scene names with actions that show windows, adverts and service dialogs from around the
 * start of the game. The age and version windows stand alone: Show creates a camera and spawns
 * them without player or menu. The others go through BuildMenu first and open over the menu.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Studio;

/// <summary>What may stand between the player and the menu.</summary>
internal static class StartSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("start-age", () => Show<AgeTagWindowExample>(AgeGate.WindowPath).Show()),
        ("start-old-version", () => Show<ForceVersionPopup>(ForceVersionPopup.Path).url = $"https://{WebAddress.StandInHost}/store"),
        ("start-notifications", () => BuildMenu().notifPromptWindow!.ShowFor(Notifications.Place.Fuel)),
        ("service-ad-tires", () => ShowAd(number: 0)),
        ("service-ad-nitro", () => ShowAd(number: 1)),
        ("service-ad-turbo", () => ShowAd(number: 2)),
        ("service-ad-video", () => ShowAd(number: 0, seconds: 10)),
        ("service-ad-reward", () => ShowAd(number: 1, seconds: 0.01)),
        ("service-friends", () => ShowDialog(new ServiceScreen("service_ask_whom", "")
        {
            Lines = [.. Enumerable.Range(1, 40).Select(number => new ServiceLine($"Friend {number}", ""))],
            Choice = ServiceChoice.Many,
            Accept = "ui_send",
            Close = "ui_cancel",
        })),
        ("service-page", () =>
        {
            BuildMenu();
            // Registered before the address is opened, since Open is given nothing but the address
            // and could not be told here which dialog to use.
            ServiceDialogs.Register();
            GameEngine.Pages.Open($"https://{WebAddress.StandInHost}/privacy");
        }),
    ];

    private static MenuControl BuildMenu()
    {
        SamplePlayer.Create();
        return MenuScene.Build();
    }

    private static void ShowDialog(ServiceScreen screen)
    {
        BuildMenu();
        // Picks an entry right after opening, so that the list is shown with a choice already
        // made. The result callback does nothing.
        ServiceDialog.Open(screen, static _ => { }).Pick(1);
    }

    private static void ShowAd(int number, double seconds = 0)
    {
        BuildMenu();
        // The seconds to accept come from the entry: 0 by default, 10 for the video, and 0.01 for
        // the reward, where the time is over almost at once.
        AdDialog.Open(new AdScreen { Number = number, SecondsToAccept = seconds, Clicked = static () => { } }, static _ => { });
    }

    private static T Show<T>(string path)
        where T : class
    {
        // No menu is built on this path, so the window needs a camera of its own.
        MenuCamera.Create(Palette.Asphalt);
        return CreationHelper.SpawnLocal<T>(path, anchor: null)!;
    }
}
