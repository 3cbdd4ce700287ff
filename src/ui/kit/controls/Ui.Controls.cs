/*
 * Builds the controls of the menus out of drawn parts. Most methods make the parts first, give
 * them to the control through its properties, and pass the same objects to Fill, so that a later
 * change of state acts on the very parts that are laid out. Slider and Picker instead add a
 * behaviour to a finished element and hand it back through an out parameter. Action and Priced
 * start from a finished button and change it in place.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;

namespace VortaRun.Game.UI;

// What the player presses, slides and switches.
public static partial class Ui
{
    private const float ButtonIcon = 30;

    private static readonly TextStyle ButtonWords = TextStyles.Head.Cut();
    private static readonly TextStyle LeaningWords = ButtonWords with { Weight = FontWeight.ExtraBold, Italic = true };

    /// <summary>A button in its colour; an icon may stand before the words.</summary>
    public static ButtonElement Button(ButtonColor color, string text, string? icon = null)
    {
        var ink = ButtonElement.InkOn(color);
        // Hidden boxes take no room in a group, so an unlocked button shows no gap where the
        // padlock stands.
        var padlock = Icon("lock", ButtonIcon).Hidden();
        var words = Text(text, (color == ButtonColor.Orange ? LeaningWords : ButtonWords).In(ink));
        var content = Row(12, padlock, words).Padded((16, 0));
        if (icon != null)
        {
            // Place 0 is the padlock and place 1 the words, so the icon lands between them.
            content.Insert(1, Icon(icon, ButtonIcon, ink));
        }
        var surface = Surface(_ => Art.White);
        // The corner anchor sets the dot flush, then the offset pushes it out: 15 of its 38 units
        // stand beyond the top and right edges.
        var dot = Dot(38).At(Anchor.UpperRight, 15, 15).Hidden();
        var button = new ButtonElement
        {
            Color = color,
            Tone = color == ButtonColor.Orange ? ButtonTone.Main : ButtonTone.Plain,
            Surface = surface,
            Content = content,
            Padlock = padlock,
            NewDot = dot,
            Words = words,
            Width = 230,
            Height = 68,
        };
        return Fill(button, "button", [surface, content, dot]);
    }

    /// <summary>The one large button that moves the player on; it lies in its own pool of light at the lower right.</summary>
    public static ButtonElement Action(string text)
    {
        var button = Button(ButtonColor.Orange, text).Sized(ScreenLayout.IsWide ? 380 : 360, 108);
        button.Words.Style = TextStyles.Action.Cut();
        // The middle of the light lies 60 units below the button's, which is 6 below its lower
        // edge, as half of 108 is 54. Flattened, the light is about 91 units high (472 × 0.192).
        button.PoolOfLight = Picture(Art.Glow(Palette.Act), 472, 472).Flat(0.192f).At(Anchor.Center, 0, -60);
        // The first place puts the light before the button's surface in the order of its parts.
        button.Insert(0, button.PoolOfLight);
        return button;
    }

    /// <summary>Puts a price behind a button's words. Where words are dark, so is the price; elsewhere it has its currency's colour.</summary>
    public static ButtonElement Priced(this ButtonElement button, CurrencyType currency, int amount)
    {
        // Must be the same ink that Button chose, since the comparison with Palette.Ink decides
        // whether icon and amount keep the currency's colour.
        var ink = ButtonElement.InkOn(button.Color);
        button.Content.Add(Icon(currency.Icon(), ButtonIcon, ink == Palette.Ink ? ink : currency.Color()));
        // Takes over the style that the words have now, so a change of style has to come before
        // the price. Each call adds another icon and amount.
        button.Content.Add(Text(FormatHelper.FormatAmount(amount), button.Words.Style.In(ink == Palette.Ink ? ink : currency.Color())));
        return button;
    }

    /// <summary>Parts over each other that are pressed as one.</summary>
    public static Pressable Pressable(params ReadOnlySpan<Element> parts) => Fill(new Pressable(), "pressable", parts);

    public static Tab Tab(string text)
    {
        var background = Round(8, Color.White.WithAlpha(0));
        var line = Round(1.5f, Palette.Act).Sized(Length.Fill, 3).At(Anchor.Bottom);
        var padlock = Icon("lock", 22, Palette.Steel);
        var words = Text(text, TextStyles.Text);
        var dot = Dot(29).At(Anchor.UpperRight, 4, 2).Hidden();
        var tab = new Tab { Words = words, Padlock = padlock, NewDot = dot, Background = background, Line = line, Height = 56 };
        // The line gets a filling box of its own, whose padding shortens it by 8 units at both
        // ends. The row sets the width that is asked for: words of 100 units need 144, or 174 with
        // the padlock and its gap.
        return Fill(tab, "tab", [background, Over(line).Padded((8, 0)).Sized(Length.Fill, Length.Fill), Row(8, padlock, words).Padded((22, 0)), dot]);
    }

    /// <summary>A line of a list; a value stands at its right end, and an arrow when the line leads on.</summary>
    public static ListRow ListRow(string? icon, string text, string value = "", bool leadsOn = true)
    {
        var background = Round(8, Color.White);
        var sign = icon == null ? null : Icon(icon, 32);
        // Filling the free room pushes the value and the arrow to the right end; without an arrow
        // the value moves up to the edge.
        var words = Text(text, TextStyles.Text.Cut()).Wide(Length.Fill);
        var amount = Text(value, TextStyles.Text with { Weight = FontWeight.Bold });
        var arrow = Icon("next", 24).Hidden(!leadsOn);
        var content = Row(16, words, amount, arrow).Padded((20, 0)).Sized(Length.Fill, Length.Fill);
        if (sign != null)
        {
            content.Insert(0, sign);
        }
        var row = new ListRow
        {
            Background = background,
            Content = content,
            Words = words,
            Value = amount,
            Sign = sign,
            Arrow = arrow,
            Width = Length.Fill,
            Height = 68,
        };
        return Fill(row, "list row", [background, content]);
    }

    public static Toggle Toggle(bool isOn = false)
    {
        var track = Round(21, Palette.Line);
        var knob = Picture(Art.Disc, 32, 32);
        // Initialisers run in the order written: IsOn stands after Track and Knob because its
        // setter leads to a change of state, and ShowState draws on both.
        return Fill(new Toggle { Track = track, Knob = knob, Width = 84, Height = 42, IsOn = isOn }, "toggle", [track, knob]);
    }

    /// <summary>A slider that starts at its left end.</summary>
    public static Pressable Slider(float width, out MenuSlider slider)
    {
        const float Knob = 30;
        // Has to start hidden, because SliderControl takes a visible halo for a held knob.
        var halo = Picture(Art.Disc, 52, 52, Palette.Headlight.WithAlpha(0.12f)).Hidden();
        // The fixed size keeps the knob's box at 30 units, whether or not the wider halo is
        // showing.
        var knob = Over(halo, Picture(Art.Disc, Knob, Knob, Palette.Headlight)).Sized(Knob, Knob);
        var track = Bar(6, Palette.Headlight, out var fill);
        var area = Fill(new Pressable { Width = width, Height = 56 }, "slider", [track, knob]);
        // The handle's range is measured from the middle of the area: a width of 300 gives -150 to
        // 150.
        slider = area.Object.AddComponent(new SliderControl
        {
            Fill = fill,
            Halo = halo,
            sliderHandle = knob.Transform,
            minPos = -width / 2,
            maxPos = width / 2,
        });
        // A layout places the knob by its Offset, so the handle's position is copied there after
        // each change; otherwise the next layout would put the knob back.
        slider.ChangedEvent.Add(() => knob.Offset = new(knob.Transform.LocalPosition.X, 0));
        return area;
    }

    /// <summary>One of several choices between two arrows.</summary>
    public static Stack Picker(float width, out OptionCycler cycler)
    {
        var (back, next) = (IconButton("back", 34, Palette.Headlight), IconButton("next", 34, Palette.Headlight));
        // Takes what the two arrows leave, so they stay at the ends however long the choice is: a
        // width of 400 leaves 288 between two buttons of 56.
        var choice = Text("", TextStyles.Head.Sized(40).Centered().Cut()).Wide(Length.Fill);
        var row = Row(0, back, choice, next).Wide(width);
        cycler = row.Object.AddComponent(new OptionCycler { label = choice, previousArrow = back.Icon, nextArrow = next.Icon });
        // The arrows can be wired only now, as their calls go to the cycler made from their own
        // icons.
        back.Calls(cycler.PreviousButtonPressed);
        next.Calls(cycler.NextButtonPressed);
        return row;
    }

    public static PageDots PageDots()
    {
        var (row, figures) = (Row(12), Text("", TextStyles.Label));
        return Fill(new PageDots { Row = row, Figures = figures, Height = 24 }, "page dots", [row, figures]);
    }

    /// <summary>Presses a round picture flat, as light that lies on the ground.</summary>
    private static Picture Flat(this Picture picture, float height)
    {
        // Only the drawing is scaled; measuring does not read the scale, so the picture keeps its
        // full height in the layout.
        picture.Transform.LocalScale = new(1, height, 1);
        return picture;
    }
}
