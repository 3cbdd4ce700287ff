using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>The words in which screens are written: each call makes one part, parts stand inside each other.</summary>
public static class Ui
{
    /// <summary>The surface of windows and popups.</summary>
    public static readonly Func<float, Sprite> WindowSurface = Art.Surface("window", 14, Palette.Window, Palette.Window, 0.3f, lightHeight: 2);

    private const float ButtonIcon = 30;

    private const string StreetRace = "race-street";

    private static readonly Func<float, Sprite> Glass =
        Art.Surface("glass", 10, Color.Hex("18202AED"), Color.Hex("0C1116ED"), 0.16f);

    private static readonly TextStyle ButtonWords = TextStyles.Head.Cut();
    private static readonly TextStyle LeaningWords = ButtonWords with { Weight = FontWeight.ExtraBold, Italic = true };

    /// <summary>The root of a screen; what is in it hangs on the window's edges.</summary>
    public static Pile Screen(string name, params ReadOnlySpan<Element> parts)
    {
        var screen = Over(parts);
        screen.Object.Name = name;
        screen.Width = Length.Fill;
        screen.Height = Length.Fill;
        screen.Object.AddComponent<ScreenLayout>();
        return screen;
    }

    /// <summary>Parts over each other, each on its anchor.</summary>
    public static Pile Over(params ReadOnlySpan<Element> parts) => Fill(new Pile(), "layers", parts);

    public static Stack Row(float gap, params ReadOnlySpan<Element> parts) => Fill(new Stack { Gap = gap }, "row", parts);

    /// <summary>Parts below each other, flush left unless aligned otherwise.</summary>
    public static Stack Column(float gap, params ReadOnlySpan<Element> parts) =>
        Fill(new Stack { Gap = gap, IsColumn = true, Alignment = 0 }, "column", parts);

    public static Label Text(string text, TextStyle style)
    {
        var label = Make(new Label { Style = style }, "text");
        label.Text = text;
        return label;
    }

    public static Picture Icon(string name, float size, Color? tint = null) =>
        Picture(ArtFiles.Icon(name), size, size, tint);

    public static Picture Picture(Sprite? sprite, Length width, Length height, Color? tint = null) =>
        Make(new Picture { Sprite = sprite, Width = width, Height = height, Color = tint ?? Color.White }, "picture");

    /// <summary>A background as large as its surroundings, drawn for their height.</summary>
    public static Surface Surface(Func<float, Sprite> art) =>
        Make(new Surface { Art = art, Width = Length.Fill, Height = Length.Fill }, "surface");

    /// <summary>A background in one colour, with round corners.</summary>
    public static Surface Round(float radius, Color color)
    {
        var surface = Surface(_ => Art.Round(radius));
        surface.Color = color;
        return surface;
    }

    /// <summary>A plain rectangle in one colour.</summary>
    public static Surface Block(Color color, Length width, Length height)
    {
        var block = Surface(_ => Art.White).Sized(width, height);
        block.Color = color;
        return block;
    }

    /// <summary>Room without anything in it.</summary>
    public static Pile Space(Length width, Length height) => Make(new Pile { Width = width, Height = height }, "space");

    /// <summary>Hangs a part on a point of its surroundings, moved right and up.</summary>
    public static T At<T>(this T box, Vector2 anchor, float x = 0, float y = 0) where T : Element
    {
        box.Anchor = anchor;
        box.Offset = new Vector2(x, y);
        return box;
    }

    public static T Sized<T>(this T box, Length width, Length height) where T : Element
    {
        box.Width = width;
        box.Height = height;
        return box;
    }

    public static T Wide<T>(this T box, Length width) where T : Element
    {
        box.Width = width;
        return box;
    }

    public static T Padded<T>(this T box, Insets padding) where T : Element
    {
        box.Padding = padding;
        return box;
    }

    public static T Aligned<T>(this T stack, float alignment) where T : Stack
    {
        stack.Alignment = alignment;
        return stack;
    }

    public static T Named<T>(this T box, string name) where T : Element
    {
        box.Object.Name = name;
        return box;
    }

    /// <summary>Leaves a part out until something shows it.</summary>
    public static T Hidden<T>(this T box, bool isHidden = true) where T : Element
    {
        box.Object.SetActive(!isHidden);
        return box;
    }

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

    /// <summary>A button in its colour; an icon may stand before the words. What is orange, or orders a delivery, binds unless it is said to lead on.</summary>
    public static ButtonElement Button(ButtonColor color, string text, string? icon = null)
    {
        var ink = ButtonElement.InkOn(color);
        var padlock = Icon("lock", ButtonIcon).Hidden();
        var words = Text(text, (color == ButtonColor.Orange ? LeaningWords : ButtonWords).In(ink));
        var content = Row(12, padlock, words).Padded((16, 0));
        if (icon != null)
        {
            content.Insert(1, Icon(icon, ButtonIcon, ink));
        }
        var surface = Surface(_ => Art.White);
        var dot = Dot(38).At(Anchor.UpperRight, 15, 15).Hidden();
        var button = new ButtonElement
        {
            Color = color,
            Tone = color == ButtonColor.Orange ? ButtonTone.Main : ButtonTone.Plain,
            Press = color is ButtonColor.Orange or ButtonColor.Delivery ? PressKind.Binds : PressKind.LeadsOn,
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
        button.PoolOfLight = Picture(Art.Glow(Palette.Act), 472, 472).Flat(0.192f).At(Anchor.Center, 0, -60);
        button.Insert(0, button.PoolOfLight);
        return button;
    }

    /// <summary>Puts a price behind a button's words. Where words are dark, so is the price; elsewhere it has its currency's colour.</summary>
    public static ButtonElement Priced(this ButtonElement button, CurrencyType currency, int amount)
    {
        var ink = ButtonElement.InkOn(button.Color);
        button.Content.Add(Icon(currency.Icon(), ButtonIcon, ink == Palette.Ink ? ink : currency.Color()));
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
        return Fill(tab, "tab", [background, Over(line).Padded((8, 0)).Sized(Length.Fill, Length.Fill), Row(8, padlock, words).Padded((22, 0)), dot]);
    }

    /// <summary>A line of a list; a value stands at its right end, and an arrow when the line leads on.</summary>
    public static ListRow ListRow(string? icon, string text, string value = "", bool leadsOn = true)
    {
        // Keeps a picture behind the list out of its words.
        var ground = Round(8, Palette.Night.WithAlpha(0.6f));
        var background = Round(8, Color.White);
        var sign = icon == null ? null : Icon(icon, 32);
        var words = Text(text, TextStyles.Text.Cut()).Wide(Length.Fill);
        var note = Text("", TextStyles.Label.Cut()).Wide(Length.Fill).Hidden();
        var amount = Text(value, TextStyles.Text with { Weight = FontWeight.Bold });
        var arrow = Icon("next", 24).Hidden(!leadsOn);
        var content = Row(16, Column(-4, words, note).Wide(Length.Fill), amount, arrow).Padded((20, 0)).Sized(Length.Fill, Length.Fill);
        if (sign != null)
        {
            content.Insert(0, sign);
        }
        var row = new ListRow
        {
            Background = background,
            Content = content,
            Words = words,
            Note = note,
            Value = amount,
            Sign = sign,
            Arrow = arrow,
            Width = Length.Fill,
            Height = 68,
        };
        return Fill(row, "list row", [ground, background, content]);
    }

    public static Toggle Toggle(bool isOn = false)
    {
        var track = Round(21, Palette.Line);
        var knob = Picture(Art.Disc, 32, 32);
        return Fill(new Toggle { Track = track, Knob = knob, Width = 84, Height = 42, IsOn = isOn }, "toggle", [track, knob]);
    }

    /// <summary>A slider that starts at its left end.</summary>
    public static Pressable Slider(float width, out MenuSlider slider)
    {
        const float Knob = 30;
        var halo = Picture(Art.Disc, 52, 52, Palette.Headlight.WithAlpha(0.12f)).Hidden();
        var knob = Over(halo, Picture(Art.Disc, Knob, Knob, Palette.Headlight)).Sized(Knob, Knob);
        var track = Bar(6, Palette.Headlight, out var fill);
        var area = Fill(new Pressable { Width = width, Height = 56 }, "slider", [track, knob]);
        slider = area.Object.AddComponent(new SliderControl
        {
            Fill = fill,
            Halo = halo,
            sliderHandle = knob.Transform,
            minPos = -width / 2,
            maxPos = width / 2,
        });
        slider.ChangedEvent.Add(() => knob.Offset = new(knob.Transform.LocalPosition.X, 0));
        return area;
    }

    /// <summary>One of several choices between two arrows.</summary>
    public static Stack Picker(float width, out OptionCycler cycler)
    {
        var (back, next) = (IconButton("back", 34, Palette.Headlight), IconButton("next", 34, Palette.Headlight));
        var choice = Text("", TextStyles.Head.Sized(40).Centered().Cut()).Wide(Length.Fill);
        var row = Row(0, back, choice, next).Wide(width);
        cycler = row.Object.AddComponent(new OptionCycler { label = choice, previousArrow = back.Icon, nextArrow = next.Icon });
        back.Calls(cycler.PreviousButtonPressed);
        next.Calls(cycler.NextButtonPressed);
        return row;
    }

    public static PageDots PageDots()
    {
        var (row, figures) = (Row(12), Text("", TextStyles.Label));
        return Fill(new PageDots { Row = row, Figures = figures, Height = 24 }, "page dots", [row, figures]);
    }

    /// <summary>The orange dot that says "new".</summary>
    public static Picture Dot(float size) => Icon("new-dot", size);

    /// <summary>A leaning plate with a word of triumph or a discount on it.</summary>
    public static Pile Badge(BadgeColor color, string text, float height = 40) => Over(
        Surface(ArtOf(color)),
        Text(text, (TextStyles.Won with { Size = height * 0.675f }).In(Palette.Ink)).Padded((height * 0.6f, 0))).Sized(Length.Hug, height);

    /// <summary>An icon with its figures, both in one colour; the icon is as high as the figures.</summary>
    public static Stack Tag(string icon, string text, Color color, float size = 34) =>
        Row(8, Icon(icon, size, color), Text(text, TextStyles.Head.Sized(size).In(color)));

    public static Stack Money(CurrencyType currency, int amount, float size = 34) =>
        Tag(currency.Icon(), FormatHelper.FormatAmount(amount), currency.Color(), size);

    /// <summary>A track in whose length a fraction is shown.</summary>
    public static Bar Bar(float height, Color color, out ProgressBar progress)
    {
        var bar = Make(new Bar { Width = Length.Fill, Height = height }, "bar");
        progress = bar.Object.AddComponent(new ProgressBar { mainBar = bar.AddPart(color) });
        return bar;
    }

    /// <summary>A tank in segments; its last part shows that it is nearly empty.</summary>
    public static Pile FuelBar(float width, float height, int segments, out ColoredBar fuel)
    {
        var bar = Make(new Bar { Width = width, Height = height, Radius = 3 }, "bar");
        fuel = bar.Object.AddComponent(new ColoredBar
        {
            mainBar = bar.AddPart(Palette.Fuel),
            secondaryBar = bar.AddPart(Palette.Headlight),
            tertiaryBar = bar.AddPart(Palette.Stop),
        });
        return Over(bar, Picture(UI.Bar.DrawGaps(width, height, segments), width, height));
    }

    /// <summary>A clock with digits that run down.</summary>
    public static Stack Timer(out TimerTag timer, float size = 34)
    {
        var (sign, time) = (Icon("clock", size - 4, Palette.Soft), Text("", TextStyles.Head.Sized(size).Running()));
        var row = Row(10, sign, time);
        timer = row.Object.AddComponent(new TimerTag { Sign = sign, display = time });
        return row;
    }

    /// <summary>Boxes for steps: the first are ticked, the next one is lit.</summary>
    public static Pile Steps(int most, out CheckboxGroup steps)
    {
        var row = Space((most * StepBox.Pitch) - 8, StepBox.Size + 4).Named("steps");
        steps = row.Object.AddComponent(StepBox.CreateGroup(row.Transform, most));
        return row;
    }

    public static Socket Socket()
    {
        var frame = Picture(null, 76, 76);
        var sign = Picture(null, 28, 28);
        var socket = Fill(new Socket { Frame = frame, Sign = sign, Width = 76, Height = 76 }, "socket", [frame, sign]);
        socket.Show(SocketState.Empty);
        return socket;
    }

    /// <summary>A card of a part; everything on it grows with its width.</summary>
    public static Card Card(float width, string name, Sprite? sign, string value, string rank)
    {
        var unit = width / 132;
        var face = Picture(null, Length.Fill, Length.Fill);
        var title = Line(name, TextStyles.Head.Sized(20), 75.5f);
        var picture = Picture(sign, 63 * unit, 63 * unit).At(Anchor.Center, 0, 20 * unit);
        var number = Line(value, TextStyles.Won.Sized(38), -38);
        var word = Line(rank, TextStyles.Head.Sized(19), -64.5f);
        var pips = Picture(null, 62 * unit, 4 * unit).At(Anchor.Center, 0, -82 * unit);
        var back = Picture(UI.Card.DrawBack(), Length.Fill, Length.Fill).Hidden();
        var frame = Picture(UI.Card.DrawVideoFrame(), width + (10 * unit), (width * UI.Card.Proportion) + (10 * unit)).Hidden();
        var card = new Card
        {
            Face = face,
            Name = title,
            Sign = picture,
            Value = number,
            Rank = word,
            PipRow = pips,
            Back = back,
            VideoFrame = frame,
            Width = width,
            Height = width * UI.Card.Proportion,
        };
        return Fill(card, "card", [face, title, picture, number, word, pips, back, frame]);

        Label Line(string text, TextStyle style, float y) =>
            Text(text, style.Sized(style.Size * unit).Centered().Cut()).Wide(width - (16 * unit)).At(Anchor.Center, 0, y * unit);
    }

    /// <summary>A place on a map; its position is the point on the ground.</summary>
    public static MapPin MapPin(string text, string icon = StreetRace)
    {
        const float Middle = 84;
        var pool = Picture(null, 118, 118).Flat(0.42f);
        var stem = Block(Color.White, 2.5f, 44).At(Anchor.Center, 0, 20);
        var ground = Picture(Art.Disc, 8, 8);
        var halo = Picture(Art.Glow(Palette.Act), 150, 150).At(Anchor.Center, 0, Middle);
        var plate = Picture(null, 84, 84).At(Anchor.Center, 0, Middle);
        var sign = Picture(ArtFiles.Icon(icon), 44, 44).At(Anchor.Center, 0, Middle);
        var back = Round(6, Color.White);
        var words = Text(text, TextStyles.Label with { Weight = FontWeight.Bold });
        var note = Text("", TextStyles.Least);
        var label = Over(back, Column(-4, words, note).Aligned(0.5f).Padded((12, 2))).At(Anchor.Bottom, 0, Middle + 98);
        var foot = Over().At(Anchor.Center, 0, Middle - 40);
        var dot = Dot(38).At(Anchor.Center, 34, Middle + 30).Hidden();
        var pin = new MapPin
        {
            Pool = pool,
            Stem = stem,
            Ground = ground,
            Halo = halo,
            Plate = plate,
            Sign = sign,
            LabelBack = back,
            Words = words,
            Note = note,
            Foot = foot,
            NewDot = dot,
            Width = 92,
            Height = 92,
            TouchMiddle = new(0, Middle),
        };
        return Fill(pin, "map pin", [pool, stem, ground, halo, plate, sign, foot, label, dot]);
    }

    private static T Fill<T>(T group, string name, ReadOnlySpan<Element> parts) where T : Group
    {
        Make(group, name);
        foreach (var part in parts)
        {
            part.Transform.SetParent(group.Transform);
        }
        return group;
    }

    private static T Make<T>(T box, string name) where T : Element => new SceneObject(name).AddComponent(box);

    /// <summary>Presses a round picture flat, as light that lies on the ground.</summary>
    internal static Picture Flat(this Picture picture, float height)
    {
        picture.Transform.LocalScale = new(1, height, 1);
        return picture;
    }

    private static Func<float, Sprite> ArtOf(BadgeColor color) => color switch
    {
        BadgeColor.Best => Art.Leaning("badge-best", Palette.Fine, Palette.Fine, radius: 5),
        BadgeColor.Discount => Art.Leaning("badge-discount", Palette.Gold, Palette.Gold, radius: 5),
        _ => Art.Leaning("badge-winner", Color.Hex("FFE08A"), Color.Hex("F2A93B"), radius: 5),
    };
}
