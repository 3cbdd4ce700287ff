using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Shows the screens of hosted services over the game, and a notice in place of their web pages.</summary>
public sealed class ServiceDialogs : IServiceScreens
{
    /// <summary>Lets the services of this run ask the player; until then they take agreement for granted.</summary>
    public static void Register()
    {
        var dialogs = new ServiceDialogs();
        Hosted.StandIns.Environment.Screens = dialogs;
        Hosted.StandIns.Store.Describe = ProductNames.Describe;
        Hosted.StandIns.Store.GetPlan = ProductNames.GetId;
        Hosted.StandIns.Games.DescribeAchievement = GameServicesWords.DescribeAchievement;
        Hosted.StandIns.Games.NameBoard = GameServicesWords.NameBoard;
        Hosted.StandIns.Games.FormatPoints = GameServicesWords.FormatPoints;
        Hosted.StandIns.Environment.ChosenName = static () => TutorialManager.Instance.StepIsDone(TutorialStep.Start) ? PlayerData.Name : null;
        GameEngine.Pages.StandInPageOpened.Add(dialogs.ShowPage);
    }

    public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed)
    {
        if (screen is AdScreen ad)
        {
            AdDialog.Open(ad, closed);
        }
        else
        {
            ServiceDialog.Open(screen, closed);
        }
    }

    private void ShowPage(Uri page) => Show(
        new ServiceScreen(LocalizationManager.GetText("page_title"), LocalizationManager.GetText("page_body"))
        {
            TextToCopy = page.AbsoluteUri,
            Close = LocalizationManager.GetText("ui_close"),
        },
        static _ => { });
}
