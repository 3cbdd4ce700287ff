using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Offers a product that gives the currency the player lacks.</summary>
public sealed class NoFundsPopup : Popup
{
    /// <summary>A picture for each kind of <see cref="NoFundsIapTypes"/>.</summary>
    public SceneObject[] currencyPictures = [];

    public TMProFontLabel? costsText;
    public TMProFontLabel? amountText;

    public void SwitchSprite(NoFundsIapTypes type)
    {
        for (var i = 0; i < currencyPictures.Length; i++)
        {
            currencyPictures[i].SetActive(i == (int)type);
        }
    }

    /// <summary>Tells what the pack holds and costs.</summary>
    public void SetPack(ShopData.Item pack)
    {
        amountText?.SetLabelText(FormatHelper.FormatAmount(pack.GetTotal()));
        costsText?.SetLabelText(StoreManager.GetPriceStringFor(pack.id));
    }
}
