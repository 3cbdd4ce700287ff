/*
 * Shows one currency as a pile, an amount and the colour of its type, for starter packs and
 * one-time packs alike; one Set overload takes a starter pack's entry and passes it on to the
 * other, which does the writing.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The currency of a pack: a pile of it and the amount.</summary>
public sealed class StarterPackCurrencyGroup : Component
{
    public required Picture pic;
    public required Label display;

    public static Element Build(out StarterPackCurrencyGroup group, float size = 112)
    {
        var (pile, amount) = (Ui.Picture(null, size, size), Ui.Text("", TextStyles.Won));
        var row = Ui.Row(4, pile, amount);
        group = row.Object.AddComponent(new StarterPackCurrencyGroup { pic = pile, display = amount });
        return row;
    }

    /// <summary>
    /// The flag reaches only the amount; pile and type are the same in both states of the offer.
    /// </summary>
    public void Set(StarterPackData.CurrencyPack currencyPack, bool betterOffer) =>
        Set(CurrencyPile.Find(currencyPack.picId), currencyPack.type, currencyPack.GetAmount(betterOffer));

    /// <summary>
    /// Used directly by one-time packs, which choose their own pile; the pile may be null.
    /// </summary>
    public void Set(Sprite? pile, CurrencyType type, int amount)
    {
        pic.Sprite = pile;
        (display.Text, display.Color) = (FormatHelper.FormatAmount(amount), type.Color());
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
