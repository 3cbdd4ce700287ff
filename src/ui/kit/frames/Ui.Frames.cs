using VortaRun.Engine;

namespace VortaRun.Game.UI;

// What holds other parts together.
public static partial class Ui
{
    /// <summary>The surface of windows and popups.</summary>
    public static readonly Func<float, Sprite> WindowSurface = Art.Surface("window", 14, Palette.Window, Palette.Window, 0.3f, lightHeight: 2);

    private static readonly Func<float, Sprite> Glass =
        Art.Surface("glass", 10, Color.Hex("18202AED"), Color.Hex("0C1116ED"), 0.16f);

    /// <summary>Dark glass behind parts that belong together.</summary>
    public static Pile Panel(Element content) => Over(Surface(Glass), content.Padded(24).At(Anchor.UpperLeft));

    /// <summary>A window with its name, a line of light below it, and a way to close it at the upper right.</summary>
    public static WindowFrame Window(string title, Element content)
    {
        var close = IconButton("close").At(Anchor.UpperRight, -4, -4);
        var name = Text(title, TextStyles.Title.Cut()).Wide(Length.Fill);
        var head = Over(name).Padded(new Insets(28, 0, 84, 0)).Sized(Length.Fill, 53).At(Anchor.UpperLeft, 0, -14);
        var line = Trace(300).At(Anchor.UpperLeft, 28, -76);
        var room = Over(content).Padded(new Insets(28, 96, 28, 28)).Sized(Length.Fill, Length.Fill);
        var frame = new WindowFrame { Title = name, CloseButton = close, Content = content };
        return Fill(frame, "window", [Surface(WindowSurface), room, head, line, close]);
    }

    /// <summary>A thin line of light that fades to the right.</summary>
    public static Surface Trace(Length width) => Surface(_ => Art.Fade(Palette.Headlight, Palette.Headlight.WithAlpha(0))).Sized(width, 2);

    /// <summary>An icon that is a button by itself.</summary>
    public static IconButton IconButton(string icon, float size = 30, Color? tint = null)
    {
        var picture = Icon(icon, size, tint ?? Palette.Soft);
        return Fill(new IconButton { Icon = picture, Width = 56, Height = 56 }, "icon button", [picture]);
    }

    /// <summary>An icon on a faint square, for the small ways out at a screen's edge.</summary>
    public static IconButton SquareButton(string icon)
    {
        var button = IconButton(icon, tint: Palette.Headlight).Sized(60, 60);
        button.Insert(0, Round(8, Color.White.WithAlpha(0.09f)));
        return button;
    }

    /// <summary>Somebody behind whose back a light in their own colour shines; the feet stand on the lower edge.</summary>
    public static Picture Character(string id, float height) => Picture(Faces.Whole(id), height * 240 / 280, height);

    /// <summary>What to do, in a white bubble above a target that sends out orange rings.</summary>
    public static Pointer Pointer(string text)
    {
        var words = Text(text, TextStyles.Head.In(Palette.Ink).Centered() with { Fit = TextFit.Wrap });
        var bubble = Column(
            -1,
            Over(Round(8, Palette.Headlight), words.Padded((24, 15))),
            Picture(UI.Pointer.DrawTail(), 46, 26)).Aligned(0.5f).At(Anchor.Center, 0, 104);
        return Fill(new Pointer { Words = words, Bubble = bubble }, "pointer", [Rings(), bubble]);
    }

    /// <summary>Orange rings around what is to be pressed next.</summary>
    public static PulsingRings Rings()
    {
        var rings = Enumerable.Range(0, 3).Select(_ => Picture(PulsingRings.DrawRing(), 88, 88)).ToArray();
        return Fill(new PulsingRings { Rings = rings }, "rings", rings).Sized(0, 0);
    }

    /// <summary>The strokes of the game's sign, lit in turn while the game is busy.</summary>
    public static BusySign Busy(float height = 48)
    {
        var (width, strokes) = (height * GameSign.Proportion, new[] { GameSign.Left, GameSign.Right });
        var pictures = strokes.Select(stroke => Picture(stroke, width, height)).ToArray();
        return Fill(new BusySign { Strokes = pictures, Width = width, Height = height }, "busy", pictures);
    }

    /// <summary>A list that may be longer than its room; it moves up and down.</summary>
    public static ScrollFrame Scroll(Element content) => Scroll(content, new VerticalRoller());

    /// <summary>The same to the left and right.</summary>
    public static ScrollFrame ScrollSideways(Element content) => Scroll(content, new HorizontalRoller());

    /// <summary>A list that a roller of the screen's own moves.</summary>
    public static ScrollFrame Scroll(Element content, Roller roller)
    {
        var frame = Make(new ScrollFrame { Content = content, Roller = roller, Width = Length.Fill, Height = Length.Fill }, "list");
        var carrier = new SceneObject("carrier", frame.Transform);
        carrier.AddComponent(roller);
        content.Transform.SetParent(carrier.Transform);
        return frame;
    }

    /// <summary>Stands in an empty list: one sentence, and the way out of it.</summary>
    public static Stack Nothing(string sentence, ButtonElement? wayOut = null)
    {
        var column = Column(24, Text(sentence, TextStyles.Body.Centered()).Wide(520)).Aligned(0.5f);
        if (wayOut != null)
        {
            column.Add(wayOut);
        }
        return column;
    }
}
