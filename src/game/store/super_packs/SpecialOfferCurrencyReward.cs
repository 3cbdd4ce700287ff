using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>How much of a currency is in a super pack; hidden when there is none.</summary>
public sealed class SpecialOfferCurrencyReward : Component
{
    public required Label currencyValue;

    public static SpecialOfferCurrencyReward Create(CurrencyType currency, float size)
    {
        var row = Ui.Money(currency, 0, size);
        return row.Object.AddComponent(
            new SpecialOfferCurrencyReward { currencyValue = row.Object.GetComponentInChildren<Label>(includeInactive: true)! });
    }

    public void SetReward(int value)
    {
        Object.SetActive(value > 0);
        currencyValue.Text = FormatHelper.FormatAmount(value);
    }
}
