using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The picture of whatever a player can be given, in a square of some size.</summary>
internal static class PrizePicture
{
    private const int SmallPile = 2;

    public static Element Of(Prize? prize, float size) => prize switch
    {
        MoneyPrize money => Ui.Row(0, [.. money.Money.GetCurrencyTypes().Select(type => Pile(type, size))]),
        CarPrize car => Car(car.Car.id, size),
        LootboxPrize box => Box(box.Lootbox, size),
        PartPrize part => Socket(part.Part.rarity, part.Part.type, size),
        BlueprintPrize { IsBlank: false } blueprint => Ui.Over(
            Car(blueprint.Blueprint.carId!, size),
            Ui.Icon("blueprint", size * 0.3f, Palette.Blueprint).At(Anchor.Bottom)),
        DrawnPrize { Candidates: [PartPrize part, ..] } => Socket(part.Part.rarity, SubPartType.All, size),
        null => Ui.Space(size, size),
        _ => Lit(PrizeSign.Of(prize), size),
    };

    /// <summary>A car that the player will only know when it is there.</summary>
    public static Element OfUnknownCar(float size) => Ui.Over(
        Ui.Picture(Art.Glow(Palette.Headlight), size * 1.3f, size * 1.3f),
        Ui.Text("?", TextStyles.Hero.Sized(size * 0.8f))).Sized(size, size);

    /// <summary>The drawing leaves room for larger piles.</summary>
    private static Element Pile(CurrencyType currency, float size) =>
        Ui.Over(Ui.Picture(CurrencyPile.Draw(currency, SmallPile), size * 1.45f, size * 1.45f)).Sized(size, size);

    private static Element Box(LootboxData lootbox, float size)
    {
        var picture = LootboxDisplay.Create(size);
        picture.Set(lootbox);
        return picture;
    }

    /// <summary>A fitted socket in the colour of the part's rarity, with the sign of its type.</summary>
    private static Element Socket(SubPartRarity rarity, SubPartType type, float size)
    {
        var socket = Ui.Socket();
        socket.Show(MenuSprites.Instance.GetSubPartIcon(type), (int)rarity);
        socket.Transform.LocalScale = new(size * 0.9f / socket.Width.Value);
        return Ui.Over(socket).Sized(size, size);
    }

    private static Element Car(string carId, float size)
    {
        var picture = CarPicture.Create(size * 1.5f, size);
        picture.Show(carId);
        return picture;
    }

    /// <summary>The sign of the prize in a light of its colour.</summary>
    private static Element Lit(PrizeSign sign, float size) => Ui.Over(
        Ui.Picture(Art.Glow(sign.Color), size * 1.3f, size * 1.3f),
        Ui.Picture(sign.Icon, size * 0.6f, size * 0.6f, sign.Color)).Sized(size, size);
}
