using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>What is offered for real money, in the states that players meet.</summary>
internal static class OfferSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("offers-currency-piles", ShowPiles),
    ];

    private static void ShowPiles()
    {
        MenuCamera.Create(Palette.Asphalt);
        var rows = Enum.GetValues<CurrencyType>().Select(type => Ui.Row(
            16, [.. Enumerable.Range(1, 6).Select(size => Ui.Picture(CurrencyPile.Draw(type, size), 180, 180))]));
        Ui.Screen("piles", Ui.Column(16, [.. rows]));
    }
}
