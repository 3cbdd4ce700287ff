/*
 * Factory methods for small signs, from a dot or a tag up to cards and map pins. The simple ones
 * combine other factories of Ui in a row or a pile. The larger ones create their pictures and
 * texts first, hand them to the new element as named properties, and pass the outermost of them to
 * Fill as its children. A new piece therefore has to be entered in both places, unless it already
 * sits inside another child.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.UI;

// What tells the player something.
public static partial class Ui
{
    /// <summary>
    /// An icon name, which MapPin looks up through ArtFiles.Icon as "icons/race-street".
    /// </summary>
    private const string SignsOfRace = "race-street";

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

    /// <summary>
    /// Icon and colour both come from the currency, so callers give only the kind and the amount.
    /// </summary>
    public static Stack Money(CurrencyType currency, int amount, float size = 34) =>
        Tag(currency.Icon(), FormatHelper.FormatAmount(amount), currency.Color(), size);

    /// <summary>A track in whose length a fraction is shown.</summary>
    public static Bar Bar(float height, Color color, out Transform part)
    {
        var bar = Make(new Bar { Width = Length.Fill, Height = height }, "bar");
        // AddPart returns the fill, which sits half a unit to the right inside its parent. The
        // parent is handed out because scaling it in x keeps the left end in place: 0.25 fills the
        // left quarter of the track.
        part = bar.AddPart(color).Transform.Parent!;
        return bar;
    }

    public static Socket Socket()
    {
        var frame = Picture(null, 76, 76);
        var sign = Picture(null, 28, 28);
        var socket = Fill(new Socket { Frame = frame, Sign = sign, Width = 76, Height = 76 }, "socket", [frame, sign]);
        // Both pictures are made without a sprite, so the empty state is shown before the socket
        // is handed out.
        socket.Show(SocketState.Empty);
        return socket;
    }

    /// <summary>A card of a part; everything on it grows with its width.</summary>
    public static Card Card(float width, string name, Sprite? sign, string value, string rank)
    {
        // Sizes and offsets are written for a card 132 wide. At a width of 264 the unit is 2, so
        // the name is set at size 40 instead of 20 and stands 151 above the middle instead of
        // 75.5.
        var unit = width / 132;
        var face = Picture(null, Length.Fill, Length.Fill);
        var title = Line(name, TextStyles.Head.Sized(20), 75.5f);
        var picture = Picture(sign, 63 * unit, 63 * unit).At(Anchor.Center, 0, 20 * unit);
        var number = Line(value, TextStyles.Won.Sized(38), -38);
        var word = Line(rank, TextStyles.Head.Sized(19), -66);
        var pips = Picture(null, 62 * unit, 4 * unit).At(Anchor.Center, 0, -80 * unit);
        // Inside Ui the plain name Card means this factory method, so the static members of the
        // type are reached through UI.
        var back = Picture(UI.Card.DrawBack(), Length.Fill, Length.Fill).Hidden();
        // The frame is ten units larger than the card in both directions, so it stands out around
        // the edge.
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

        // Takes style size and height in unscaled units and multiplies them here; callers must not
        // scale them first. The width leaves 16 units free, so a card 132 wide has lines of 116.
        Label Line(string text, TextStyle style, float y) =>
            Text(text, style.Sized(style.Size * unit).Centered().Cut()).Wide(width - (16 * unit)).At(Anchor.Center, 0, y * unit);
    }

    /// <summary>A place on a map; its position is the point on the ground.</summary>
    public static MapPin MapPin(string text, string icon = SignsOfRace)
    {
        // Height of the plate above the point on the ground. Halo, plate and sign share it, and
        // the others are offset from it: the foot is at 44, the dot at 114 and the label at 150,
        // so changing it moves them together. The stem has its own fixed place and must be adapted
        // by hand.
        const float Middle = 84;
        var pool = Picture(null, 118, 118).Flat(0.42f);
        var stem = Block(Color.White, 2.5f, 44).At(Anchor.Center, 0, 20);
        var halo = Picture(Art.Glow(Palette.Act), 150, 150).At(Anchor.Center, 0, Middle);
        var plate = Picture(null, 84, 84).At(Anchor.Center, 0, Middle);
        var sign = Picture(ArtFiles.Icon(icon), 44, 44).At(Anchor.Center, 0, Middle);
        var back = Round(6, Color.White);
        var words = Text(text, TextStyles.Label with { Weight = FontWeight.Bold });
        var note = Text("", TextStyles.Least);
        var label = Over(back, Column(-4, words, note).Aligned(0.5f).Padded((12, 2))).At(Anchor.Center, 0, Middle + 66);
        var foot = Over().At(Anchor.Center, 0, Middle - 40);
        var dot = Dot(38).At(Anchor.Center, 34, Middle + 30).Hidden();
        var pin = new MapPin
        {
            Pool = pool,
            Stem = stem,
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
        };
        // The label's back, words and note are missing from this list because they are already
        // children of the label; the pin gets them as properties only.
        return Fill(pin, "map pin", [pool, stem, halo, plate, sign, foot, label, dot]);
    }

    /// <summary>
    /// Best and Discount pass one colour twice and so come out plain; Winner, like any value not
    /// listed, gets the plate with two colours.
    /// </summary>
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
