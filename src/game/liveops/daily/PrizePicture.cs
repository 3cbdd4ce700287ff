/*
 * Turns the reward types of several features into pictures, with one overload of Of for each type.
 * Each overload picks by the reward's kind and passes on to a few shared helpers: Money, Box,
 * Part, Car, BlueprintOf and Lit. The size given is the side of the square the picture is made
 * for, and the helpers derive their inner measures from it. Most kinds that have no picture become
 * an empty square of that size, so a row of prizes keeps its spacing.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Pictures of all that daily features, live events and super packs give, in a square of some size.</summary>
internal static class PrizePicture
{
    private const int SmallPile = 2;

    /// <summary>
    /// The id means something different for each type: a rarity to be parsed, a lootbox or a car. A
    /// sub part is known here by rarity alone, so it gets the general sign.
    /// </summary>
    public static Element Of(DailyReward reward, float size) => reward.type switch
    {
        DailyRewardType.CurrencyCash => Money(CurrencyType.Cash, size),
        DailyRewardType.CurrencyPremium => Money(CurrencyType.Premium, size),
        DailyRewardType.CurrencyVersus => Money(CurrencyType.Versus, size),
        DailyRewardType.SubPart => Part(SubPartHelper.ParseRarity(reward.id), null, size),
        DailyRewardType.Blueprint => Lit("blueprint", Palette.Blueprint, size),
        DailyRewardType.Lootbox => Box(reward.id, size),
        DailyRewardType.Car => Car(reward.id, size),
        _ => Ui.Space(size, size),
    };

    /// <summary>
    /// Unlike the other overloads, this one has no empty square: any type not listed is drawn as a
    /// fuel tank.
    /// </summary>
    public static Element Of(FreeReward reward, float size) => reward switch
    {
        FreeRewardCurrency money => Money(money.currency, size),
        FreeRewardChest chest => Box(chest.LootboxId, size),
        FreeRewardSubPart part => Part(part.Rarity, part.subPart, size),
        FreeRewardBlueprint blueprint => BlueprintOf(blueprint.CarId, size),
        _ => Lit("tank", Palette.Fuel, size),
    };

    public static Element Of(DailyTaskData.Reward reward, float size) => reward.type switch
    {
        DailyTaskReward.Soft => Money(CurrencyType.Cash, size),
        DailyTaskReward.Hard => Money(CurrencyType.Premium, size),
        DailyTaskReward.Fuel => Lit("fuel", Palette.Fuel, size),
        _ => Ui.Space(size, size),
    };

    /// <summary>
    /// The order of the cases decides: a lootbox is drawn as a box whatever else it carries, and a
    /// reward with both a car and a currency shows the car's blueprint.
    /// </summary>
    public static Element Of(GameEventReward reward, float size) => reward.type switch
    {
        GameEventRewardType.Lootbox => Box(reward.id, size),
        _ when reward.Car is { } car => BlueprintOf(car.id, size),
        _ when reward.Currency is { } currency => Money(currency, size),
        _ => Ui.Space(size, size),
    };

    /// <summary>
    /// The lootbox test stands before the types because it does not look at Type here. A sub part
    /// is drawn in the epic colour, as this overload reads no rarity from the reward.
    /// </summary>
    public static Element Of(SuperPackReward reward, float size) => reward.Type switch
    {
        _ when reward.IsLootbox => Box(reward.TextId, size),
        SpecialOfferRewardType.Blueprint => Lit("blueprint", Palette.Blueprint, size),
        SpecialOfferRewardType.FuelExtension => Lit("tank", Palette.Fuel, size),
        SpecialOfferRewardType.Subpart => Part(SubPartRarity.Epic, null, size),
        SpecialOfferRewardType.PowerBonus => Lit("boost", Palette.Act, size),
        SpecialOfferRewardType.Car => Car(reward.TextId, size),
        SpecialOfferRewardType.Hard => Money(CurrencyType.Premium, size),
        _ => Ui.Space(size, size),
    };

    /// <summary>Piles of all currencies in a reward.</summary>
    public static Element Of(Reward reward, float size) => Ui.Row(0, [.. reward.GetCurrencyTypes().Select(type => Money(type, size))]);

    /// <summary>A car that the player will only know when it is there.</summary>
    public static Element OfUnknownCar(float size) => Ui.Over(
        Ui.Picture(Art.Glow(Palette.Headlight), size * 1.3f, size * 1.3f),
        Ui.Text("?", TextStyles.Hero.Sized(size * 0.8f))).Sized(size, size);

    /// <summary>The drawing leaves room for larger piles.</summary>
    private static Element Money(CurrencyType currency, float size) =>
        Ui.Over(Ui.Picture(CurrencyPile.Draw(currency, SmallPile), size * 1.45f, size * 1.45f)).Sized(size, size);

    private static Element Box(string lootboxId, float size)
    {
        var picture = LootboxDisplay.Create(size);
        // An id without data leaves the display unfilled, but it is still returned at the asked
        // size, so callers need no null check.
        if (LootboxManager.Instance.GetLootboxData(lootboxId) is { } lootbox)
        {
            picture.Set(lootbox);
        }
        return picture;
    }

    /// <summary>A fitted socket in the colour of the part's rarity; the part has its own sign once it is known.</summary>
    private static Element Part(SubPartRarity rarity, SubPart? part, float size)
    {
        var socket = Ui.Socket();
        // Without a known part the sign for all types is used; the rarity's number selects the
        // look of the socket.
        socket.Show(MenuSprites.Instance.GetSubPartIcon(part?.type ?? SubPartType.All), (int)rarity);
        // The socket has its own fixed width, so it is scaled to nine tenths of the square: at
        // size 130 a socket 100 wide gets a scale of 1.17.
        socket.Transform.LocalScale = new(size * 0.9f / socket.Width.Value);
        return Ui.Over(socket).Sized(size, size);
    }

    private static Element Car(string carId, float size)
    {
        // Cars are drawn one and a half times as wide as the size, so at size 130 the picture is
        // 195 by 130 and needs room at its sides.
        var picture = CarPicture.Create(size * 1.5f, size);
        picture.Show(carId);
        return picture;
    }

    private static Element Lit(string icon, Color color, float size) => Lit(ArtFiles.Icon(icon), color, size);

    /// <summary>The car to be put together, with the sign of its blueprints.</summary>
    private static Element BlueprintOf(string carId, float size) => Ui.Over(
        Car(carId, size),
        Ui.Icon("blueprint", size * 0.3f, Palette.Blueprint).At(Anchor.Bottom));

    /// <summary>A white sign in a light of some colour.</summary>
    private static Element Lit(Sprite? sign, Color color, float size) => Ui.Over(
        Ui.Picture(Art.Glow(color), size * 1.3f, size * 1.3f),
        Ui.Picture(sign, size * 0.6f, size * 0.6f, color)).Sized(size, size);
}
