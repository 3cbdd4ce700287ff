/*
 * Registers a template that assembles the birth date window from code. Build makes the three
 * wheels, the error label and the accept button, then gives them to the window component for its
 * logic and to the layout for display. BuildWheel serves day, month and year alike; their ranges
 * come later, when the window is shown.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Ads;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window that asks for a birth date.</summary>
public static class AgeWindowBuilder
{
    private const float AboveLoadingTexts = 50;
    private const float Depth = 180;
    private const float WheelWidth = 170;
    private const float WheelHeight = 214;

    private static readonly TextStyle Number = TextStyles.Title.Centered().Running();

    public static void Register() => GameEngine.Resources.RegisterTemplate(AgeGate.WindowPath, Build);

    private static SceneObject Build()
    {
        var root = new SceneObject("AgeTag");
        var parent = new SceneObject("window", root.Transform);
        PopupFrame.AddBackdrop(parent);

        var (day, dayPart) = BuildWheel("age_day");
        var (month, monthPart) = BuildWheel("age_month");
        var (year, yearPart) = BuildWheel("age_year");
        var error = Ui.Text("", TextStyles.Text.In(Palette.Stop).Centered()).Localized("age_error");
        var accept = Ui.Button(ButtonColor.Orange, "").Saying("popup_ok").Sized(280, 72);
        var window = new AgeTagWindowExample
        {
            parent = parent,
            errorText = error.Object,
            dayDropdown = day,
            monthDropdown = month,
            yearDropdown = year,
        };
        // The window component sits on the root, outside the part that Hide deactivates; the key
        // handling sits on that part.
        root.AddComponent(window);
        // The keys walk the wheels in this order, which has to match the row below for left and
        // right to make sense.
        parent.AddComponent(new DateKeys(day, month, year));
        accept.Clicks(window.SetAge);

        // The panel's 780 less 40 on either side leaves 700, the width of the explanation; the
        // wheels need 3 x 170 + 2 x 24 = 558.
        var content = Ui.Column(
            18,
            Ui.Text("", TextStyles.Title.Centered()).Localized("age_title"),
            Ui.Text("", TextStyles.Body.Centered()).Localized("age_explanation").Wide(700),
            Ui.Row(24, dayPart, monthPart, yearPart),
            Ui.Over(error).Sized(640, 34),
            accept).Aligned(0.5f).Padded((40, 32));
        PopupFrame.AddPanel(parent, content, 780, Length.Hug, AboveLoadingTexts);
        // The question may come anywhere, in a race too.
        ScreenCamera.Add(root.Transform, CameraBackground.DepthOnly).Depth = Depth;
        return root;
    }

    /// <summary>
    /// Gives the wheel for reading and setting its number, and the element that the layout places.
    /// </summary>
    private static (DateWheel Wheel, Element Part) BuildWheel(string labelId)
    {
        var display = Ui.Text("00", Number);
        var background = Ui.Round(10, Palette.Raised);
        var wheel = new DateWheel { Display = display, Background = background };
        var column = Ui.Column(
            0,
            Ui.Text("", TextStyles.Label.Centered()).Localized(labelId),
            Ui.IconButton("up").Clicks(wheel.Next, repeats: true),
            display.Wide(WheelWidth),
            Ui.IconButton("down").Clicks(wheel.Previous, repeats: true)).Aligned(0.5f);
        var part = Ui.Over(background, column).Sized(WheelWidth, WheelHeight);
        part.Object.AddComponent(wheel);
        // The area spans -85 to 85 by -107 to 107, the size of the part around its centre, so
        // hovering and dragging work over the label and arrows too.
        part.Object.AddComponent(new PointerTarget
        {
            Area = new Rect(-WheelWidth / 2, -WheelHeight / 2, WheelWidth, WheelHeight),
        });
        return (wheel, part);
    }
}
