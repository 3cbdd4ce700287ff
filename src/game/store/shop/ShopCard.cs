using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Something that the shop sells, as a card: its name, its picture, what is in it, and the price on a plate.</summary>
public sealed class ShopCard : Pressable
{
    private static readonly Func<float, Sprite> Face = Art.Surface("shop card", 10, Color.Hex("1E2833F2"), Color.Hex("0D1218F2"), 0.24f);

    /// <summary>Three cards fill a page.</summary>
    public static float CardWidth => (ShopScreen.RoomWidth - (2 * ShopShelf.CardGap)) / ShopShelf.CardsPerPage;

    public required Label Name { get; init; }

    /// <summary>Shines behind the picture.</summary>
    public required Picture Glow { get; init; }

    /// <summary>Carries the picture.</summary>
    public required Pile Stage { get; init; }

    /// <summary>What is in it: an icon and a number, or a word.</summary>
    public required Stack Content { get; init; }

    /// <summary>A leaning plate over the picture, for what makes this card better than others.</summary>
    public required Pile Badge { get; init; }

    /// <summary>What the plate says.</summary>
    public required Label Praise { get; init; }

    /// <summary>Lies behind the price.</summary>
    public required Surface Plate { get; init; }

    public required Label Price { get; init; }

    public static ShopCard Create(Color light)
    {
        var name = Ui.Text("", TextStyles.Head.Sized(ScreenLayout.IsWide ? 32 : 26).Centered().Cut()).Wide(Length.Fill);
        var glow = Ui.Picture(Art.Glow(light), CardWidth * 1.1f, CardWidth * 1.1f).At(UI.Anchor.Center, 0, 24);
        var stage = Ui.Over().Sized(Length.Fill, 240).At(UI.Anchor.Center, 0, 26);
        var content = Ui.Row(10).At(UI.Anchor.Bottom, 0, 100);
        var badge = Ui.Badge(BadgeColor.Best, "").At(UI.Anchor.Top, 0, -66).Hidden();
        var praise = badge.Object.GetComponentInChildren<Label>(includeInactive: true)!;
        praise.Style = praise.Style.Sized(ScreenLayout.IsWide ? 27 : 20);
        var price = Ui.Text("", TextStyles.Head.Sized(34).Centered().Cut()).Wide(Length.Fill);
        var plate = Ui.Round(8, Palette.Line);
        var card = new SceneObject("card").AddComponent(new ShopCard
        {
            Name = name,
            Glow = glow,
            Stage = stage,
            Content = content,
            Badge = badge,
            Praise = praise,
            Plate = plate,
            Price = price,
            Width = CardWidth,
            Height = ShopShelf.CardHeight,
        });
        Element[] parts =
        [
            Ui.Surface(Face),
            glow,
            Ui.Over(name).Padded((16, 0)).Sized(Length.Fill, 48).At(UI.Anchor.Top, 0, -12),
            stage,
            badge,
            content,
            Ui.Over(plate, Ui.Over(price).Padded((12, 0)).Sized(Length.Fill, Length.Fill)).Padded(14).Sized(Length.Fill, 92).At(UI.Anchor.Bottom),
        ];
        Array.ForEach(parts, card.Add);
        return card.Flashing();
    }
}
