/*
 * Draws a tick box with an icon for one kind of gift, and swaps it for a "sent" label once the
 * gift has gone out. Set decides from outside whether the box can be ticked; a press flips it and
 * then tells the owner through the callback, while setting IsTicked directly stays silent.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A box to tick for one kind of gift, which says so when that has been sent.</summary>
public sealed class GiftTick : Component
{
    public const float Width = 120;

    private readonly Action<GiftTick> pressed;
    private readonly Pressable button;
    private readonly Picture box = Ui.Picture(null, 40, 40);
    private readonly Picture sign;
    private readonly Label sent = Ui.Text("", TextStyles.Label.In(Palette.Fine)).Localized("social_sent").Hidden();
    private bool isTicked;

    private GiftTick(string icon, Action<GiftTick> pressed)
    {
        this.pressed = pressed;
        sign = Ui.Icon(icon, 32);
        button = Ui.Pressable(Ui.Row(10, sign, box)).Sized(Width - 16, 60);
        // Goes through the setter, which also gives the box its first picture.
        IsTicked = false;
    }

    public bool IsTicked
    {
        get => isTicked;
        set
        {
            // Ticking is refused without notice when CanTick is false, so callers should read the
            // value back to learn whether it took.
            isTicked = value && CanTick;
            box.Sprite = isTicked ? StepBox.Done : StepBox.Later;
        }
    }

    /// <summary>False when the friend has it already, or has not asked for it.</summary>
    public bool CanTick { get; private set; } = true;

    public static Pile Create(string icon, Action<GiftTick> pressed, out GiftTick tick)
    {
        tick = new GiftTick(icon, pressed);
        var place = Ui.Over(tick.button, tick.sent).Sized(Width, 60);
        place.Object.AddComponent(tick);
        tick.button.Calls(tick.PressAction);
        return place;
    }

    public void Set(bool isWanted, bool isSent)
    {
        // For a gift that was wanted and has been sent, this gives false, and the label takes the
        // button's place.
        CanTick = isWanted && !isSent;
        IsTicked = false;
        button.Object.SetActive(!isSent);
        sent.Object.SetActive(isSent);
        (sign.Color, box.Color) = isWanted ? (Palette.Headlight, Color.White) : (Palette.Line, Color.White.WithAlpha(0.3f));
    }

    public void PressAction()
    {
        if (CanTick)
        {
            IsTicked = !IsTicked;
            pressed(this);
        }
    }
}
