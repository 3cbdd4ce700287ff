using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Core;

/// <summary>Shows the screens of hosted services over the game, and a notice in place of their web pages.</summary>
public sealed class ServiceSheets : IServiceScreens
{
    /// <summary>Lets the services of this run ask the player; until then they take agreement for granted.</summary>
    public static void Register()
    {
        var sheets = new ServiceSheets();
        Hosted.StandIns.Environment.Screens = sheets;
        GameEngine.Pages.StandInPageOpened.Add(sheets.ShowPage);
    }

    public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed) => ServiceSheet.Open(screen, closed);

    private void ShowPage(Uri page) => Show(
        new ServiceScreen(LocalizationManager.GetText("page_title"), LocalizationManager.GetText("page_body"))
        {
            TextToCopy = page.AbsoluteUri,
            Close = LocalizationManager.GetText("ui_close"),
        },
        static _ => { });
}
