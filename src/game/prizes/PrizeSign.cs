using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The one sign that stands for a kind of prize where there is no room for a picture, and its colour.</summary>
internal readonly record struct PrizeSign(Sprite? Icon, Color Color)
{
    public static PrizeSign Of(Prize? prize) => prize switch
    {
        MoneyPrize money => new(MenuSprites.Instance.GetCurrencyPic(money.Currency, 0), money.Currency.Color()),
        FuelPrize => Create("fuel", Palette.Fuel),
        TankPrize => Create("tank", Palette.Fuel),
        BoostPrize => Create("boost", Palette.Act),
        CarPrize => Create("garage", Palette.Headlight),
        LootboxPrize => Create("box-middle", Palette.Soft),
        PartPrize => Create("part-all", Palette.Headlight),
        BlueprintPrize => Create("blueprint", Palette.Blueprint),
        DrawnPrize drawn => Of(drawn.Candidates[0]),
        _ => Create("info", Palette.Headlight),
    };

    private static PrizeSign Create(string icon, Color color) => new(ArtFiles.Icon(icon), color);
}
