using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.UI;

// What tells the player something.
public static partial class Ui
{
    private const string StreetRace = "race-street";

    /// <summary>The orange dot that says "new".</summary>
    public static Picture Dot(float size) => Icon("new-dot", size);

    /// <summary>A number in an orange disc: how many wait.</summary>
    public static Pile Count(int number) => Over(
        Picture(Art.Disc, 34, 34, Palette.Act),
        Text($"{number}", TextStyles.Text.Sized(26).In(Palette.Ink) with { Weight = FontWeight.ExtraBold }));

    /// <summary>A leaning plate with a word of triumph or a discount on it.</summary>
    public static Pile Badge(BadgeColor color, string text) => Over(
        Surface(ArtOf(color)),
        Text(text, (TextStyles.Won with { Size = 27 }).In(Palette.Ink)).Padded((24, 0))).Sized(Length.Hug, 40);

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
        var word = Line(rank, TextStyles.Head.Sized(19), -66);
        var pips = Picture(null, 62 * unit, 4 * unit).At(Anchor.Center, 0, -80 * unit);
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

    /// <summary>Stars of which the first shine.</summary>
    public static Stack Stars(int lit, int of, float size = 18) =>
        Row(2, [.. Enumerable.Range(0, of).Select(star => Icon("star", size, star < lit ? Palette.Gold : Color.Hex("3A4550")))]);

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

    /// <summary>A large round button under the thumb of a driver.</summary>
    public static RaceButton RaceButton(Sprite? sign, string word)
    {
        var glow = Picture(null, 220, 220).Hidden();
        var back = Picture(Art.Disc, 132, 132, Palette.Night.WithAlpha(0.72f));
        var face = Picture(null, 116, 116);
        var picture = Picture(sign, 54, 54).At(Anchor.Center, 0, 6);
        var words = Text(word, TextStyles.Won.Sized(18)).At(Anchor.Center, 0, -33);
        var button = new RaceButton { Glow = glow, Face = face, Sign = picture, Words = words, Width = 132, Height = 132 };
        return Fill(button, "race button", [glow, back, face, picture, words]);
    }

    /// <summary>The nitro bottle with a ring that empties.</summary>
    public static NitroButton NitroButton()
    {
        var (ring, face, sign) = (Picture(null, 116, 116), Picture(null, 84, 84), Icon("nitro", 40).At(Anchor.Center, 0, 4));
        var seconds = Text("", TextStyles.Head.Sized(18)).At(Anchor.Center, 0, -24);
        var button = new NitroButton { Ring = ring, Face = face, Sign = sign, Seconds = seconds, Width = 116, Height = 116 };
        return Fill(button, "nitro button", [Picture(Art.Disc, 116, 116, Palette.Night.WithAlpha(0.72f)), ring, face, sign, seconds]);
    }

    /// <summary>How hard a race is: arrows and a word, both in the grade's colour.</summary>
    /// <param name="grade">0 for easy to 3 for impossible.</param>
    public static Stack Difficulty(int grade, string word, float size = 26)
    {
        var color = Palette.Difficulty(grade);
        return Row(8, Icon($"difficulty-{grade + 1}", size, color), Text(word, TextStyles.Head.Sized(size).In(color)));
    }

    private static Func<float, Sprite> ArtOf(BadgeColor color) => color switch
    {
        BadgeColor.Best => Art.Leaning("badge-best", Palette.Fine, Palette.Fine, radius: 5),
        BadgeColor.Discount => Art.Leaning("badge-discount", Palette.Gold, Palette.Gold, radius: 5),
        _ => Art.Leaning("badge-winner", Color.Hex("FFE08A"), Color.Hex("F2A93B"), radius: 5),
    };
}

/// <summary>What a leaning plate praises.</summary>
public enum BadgeColor
{
    Winner,
    Best,
    Discount,
}
