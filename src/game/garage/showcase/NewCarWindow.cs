using System.Numerics;
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Gives a new car its moment: the dark hall lights up towards it, with its name alone beside it, before anything else is said.</summary>
public sealed class NewCarWindow : Window, IEscapeBackable
{
    private const float Duration = 3;

    /// <summary>The press that has bought the car doesn't end this.</summary>
    private const float LeastDuration = 0.8f;

    /// <summary>Puts the screen of the stage out of the picture meanwhile.</summary>
    private static readonly Vector3 Aside = new(0, 4000, 0);

    private Pane? pane;
    private Action? next;
    private double shownAt;

    public required CarTitle title { get; init; }

    private static MenuControl Menu => MenuControl.instance!;

    public static NewCarWindow Build()
    {
        var yours = Ui.Text("", TextStyles.Won.In(Palette.Act)).Localized("new_car_yours");
        var words = Ui.Column(-6, yours, CarTitle.Build(900, out var title)).At(Anchor.LowerLeft, 40, 30);
        var screen = Ui.Screen(nameof(NewCarWindow), Shade.Bottom(320), Ui.Pressable(words).Sized(Length.Fill, Length.Fill).Named("go on"));
        var window = screen.Object.AddComponent(new NewCarWindow { title = title });
        screen.Object.GetComponentInChildren<Pressable>()!.Calls(window.PressedAction);
        screen.Object.SetActive(false);
        return window;
    }

    /// <param name="car">Stands on the stage already.</param>
    /// <param name="next">Follows when the player has seen the car.</param>
    public void ShowFor(CarData car, Action next)
    {
        (pane, this.next, shownAt) = (Menu.paneStack.Peek(), next, GameEngine.Time.UnscaledNow);
        title.Show(car, car.ratingBase);
        pane!.Transform.LocalPosition += Aside;
        InfoBar.instance?.Toggle(false);
        Menu.mainShowcase!.FrameCar(aside: 0);
        Menu.mainShowcase.PresentCar();
        MenuAudio.instance?.PlayShopGratification();
        Show();
        Invoke(Hide, Duration);
    }

    public void EscapeButtonAction() => PressedAction();

    public void PressedAction()
    {
        if (GameEngine.Time.UnscaledNow - shownAt > LeastDuration)
        {
            Hide();
        }
    }

    public override void Hide()
    {
        if (pane == null)
        {
            return;
        }
        CancelInvoke(Hide);
        base.Hide();
        var shown = pane;
        pane = null;
        shown.Transform.LocalPosition -= Aside;
        InfoBar.instance?.Toggle(shown.hasTopBar);
        shown.Refresh();
        next?.Invoke();
    }
}
