using VortaRun.Engine;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Store;

/// <summary>Offers a product that gives the currency the player lacks.</summary>
public sealed class NoFundsPopup : Popup
{
    /// <summary>A picture for each kind of <see cref="NoFundsIapTypes"/>.</summary>
    public SceneObject[] currencyPictures = [];

    public TMProFontLabel? costsText;

    public void SwitchSprite(NoFundsIapTypes type)
    {
        for (var i = 0; i < currencyPictures.Length; i++)
        {
            currencyPictures[i].SetActive(i == (int)type);
        }
    }

    public void SetPrice(string itemId) => costsText?.SetLabelText(StoreManager.GetPriceStringFor(itemId));
}
