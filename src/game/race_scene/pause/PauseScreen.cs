/*
 * Puts together the window shown over a paused race and returns it hidden. Create makes the
 * buttons, gathers them into groups for the menu, the fuel offer, the questions and the notice,
 * and stacks all groups in one place over a shade that takes the touches. The RacePauseWindow
 * component then receives the groups and the labels it works with, and last of all the buttons are
 * bound to its methods. Which group is seen is not decided here but left to that component.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window over a paused race.</summary>
internal static class PauseScreen
{
    private const float ButtonWidth = 400;
    private const float QuestionWidth = 560;
    /// <summary>
    /// Width and height of the touch area behind the window; it is a fixed size and does not follow
    /// the layout of the shade.
    /// </summary>
    private const float CoverSize = 4000;

    public static RacePauseWindow Create()
    {
        var resume = Button(ButtonColor.Orange, "ui_resume");
        var restart = Button(ButtonColor.Grey, "ui_restart");
        var quit = Button(ButtonColor.Grey, "ui_quit");
        var refill = Button(ButtonColor.Orange, "pause_refill");
        var extend = Button(ButtonColor.Grey, "pause_extend_tank");
        var freeFuel = Button(ButtonColor.Ads, "ui_free_fuel", "video");
        var back = Button(ButtonColor.Grey, "ui_cancel");
        var price = Ui.Text("", TextStyles.Won.In(Palette.Gold));
        // These pairs share texts but not buttons: an element has one place in one group, and each
        // button is bound to an action of its own.
        var (leave, stay) = (Button(ButtonColor.Orange, "ui_confirm"), Button(ButtonColor.Grey, "ui_cancel"));
        var (pay, save) = (Button(ButtonColor.Orange, "pause_refill"), Button(ButtonColor.Grey, "ui_cancel"));
        var (again, keep) = (Button(ButtonColor.Orange, "ui_restart"), Button(ButtonColor.Grey, "ui_cancel"));
        var (giveUp, driveOn) = (Button(ButtonColor.Orange, "ui_quit"), Button(ButtonColor.Grey, "ui_cancel"));
        var understood = Button(ButtonColor.Green, "popup_ok");

        var main = Group("pause_title", resume, restart, quit);
        var fuel = Group("pause_refill", Ui.Row(8, Ui.Icon("gold", 40, Palette.Gold), price), refill, extend, freeFuel, back);
        var confirmShop = Group("pause_leave_for_shop", leave, stay);
        var (restartQuestion, quitQuestion) = (Question("pause_restart_question"), Question("pause_quit_question"));
        // Stands between the restart question and its buttons; the window gets its label
        // separately from the question's.
        var restartBoost = Ui.Text("", TextStyles.Head.Centered() with { Fit = TextFit.Wrap }).Localized("pause_restart_boost").Wide(QuestionWidth);
        var refillQuestion = Question("popup_pay_gold");
        var confirmRefill = Group(refillQuestion, pay, save);
        var (confirmRestart, confirmQuit) = (Group(restartQuestion, restartBoost, again, keep), Group(quitQuestion, giveUp, driveOn));
        var notice = Question("no_video");
        var noticeGroup = Group(notice, understood);
        var shade = Ui.Block(Palette.Night.WithAlpha(0.74f), Length.Fill, Length.Fill);
        // The collider catches touches that miss the buttons, so that they do not reach the race
        // underneath.
        shade.Object.AddComponent(new BoxCollider { Size = new Vector3(CoverSize, CoverSize, 1) });
        // The shade comes first so that the groups lie over it.
        var screen = Ui.Over(shade, main, fuel, confirmRefill, confirmShop, confirmRestart, confirmQuit, noticeGroup).Sized(Length.Fill, Length.Fill).Named("pause window").Hidden();
        // A smaller z is nearer, as with the buttons, so the whole window stands in front of what
        // lies at 0 beside it.
        screen.Transform.LocalPosition = new Vector3(0, 0, -50);
        // The component must exist before the Bind calls below, which take its methods as actions.
        // The localized labels are fetched from the objects, so the questions and the notice have
        // to stay localized texts.
        var window = screen.Object.AddComponent(new RacePauseWindow
        {
            mainGroup = main,
            fuelGroup = fuel,
            confirmRefillGroup = confirmRefill,
            confirmShopGroup = confirmShop,
            confirmRestartGroup = confirmRestart,
            confirmQuitGroup = confirmQuit,
            refillQuestion = refillQuestion.Object.GetComponent<TMProLocalizedLabel>()!,
            restartQuestion = restartQuestion.Object.GetComponent<TMProLocalizedLabel>()!,
            restartBoost = restartBoost.Object.GetComponent<TMProLocalizedLabel>()!,
            quitQuestion = quitQuestion.Object.GetComponent<TMProLocalizedLabel>()!,
            notice = notice.Object.GetComponent<TMProLocalizedLabel>()!,
            noticeGroup = noticeGroup,
            restartButton = restart,
            extendButton = extend,
            freeFuelbutton = freeFuel,
            fuellRefill = price,
        });
        Bind(resume, window.ResumeAction);
        Bind(restart, window.RestartAction);
        Bind(quit, window.QuitAction);
        Bind(refill, window.RefillAction);
        Bind(extend.ForMoney(), window.ExtendAction);
        Bind(freeFuel, window.FreeFuelAction);
        Bind(back, window.CloseAction);
        // In these pairs the first button confirms and the second cancels: pay and save for the
        // refill, leave and stay for the shop, again and keep for the restart, giveUp and driveOn
        // for quitting. All the methods have the same shape, so the compiler would not notice a
        // swap.
        Bind(pay, window.ConfirmRefillAction);
        Bind(save, window.CancelRefillAction);
        Bind(leave, window.ConfirmShopAction);
        Bind(stay, window.CancelShopAction);
        Bind(again, window.ConfirmRestartAction);
        Bind(keep, window.CancelRestartAction);
        Bind(giveUp, window.ConfirmQuitAction);
        Bind(driveOn, window.CancelQuitAction);
        Bind(understood, window.CloseNotice);
        return window;
    }

    private static ButtonElement Button(ButtonColor color, string textId, string? icon = null)
    {
        // The button starts without words and gets them from the text id; a null icon leaves it
        // with words alone.
        var button = Ui.Button(color, "", icon).Saying(textId).Sized(ButtonWidth, 72);
        // Nearer than the shade, which takes all touches behind it.
        button.Transform.LocalPosition = new Vector3(0, 0, -5);
        return button;
    }

    private static Label Question(string textId) =>
        Ui.Text("", TextStyles.Title.Centered() with { Fit = TextFit.Wrap }).Localized(textId).Wide(QuestionWidth);

    /// <summary>
    /// Takes a text id for a fixed heading. The overload below takes a ready label, for questions
    /// that the window must reach again later.
    /// </summary>
    private static Pile Group(string titleId, params ReadOnlySpan<Element> parts) => Group(Ui.Text("", TextStyles.Title).Localized(titleId), parts);

    private static Pile Group(Label title, params ReadOnlySpan<Element> parts) => Ui.Over(
        Ui.Surface(Ui.WindowSurface),
        Ui.Column(18, [title, .. parts]).Aligned(0.5f).Padded((48, 36)));

    /// <summary>
    /// Adds a new RaceUIButton with every call, so a button should be bound once only.
    /// </summary>
    private static void Bind(ButtonElement button, Action action) => button.Object.AddComponent(new RaceUIButton()).SetAction(action);
}
