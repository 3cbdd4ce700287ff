using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A purchase that somebody has asked for. There is one at a time in the whole game, so its goods can be nobody else's.</summary>
public sealed class PurchaseRequest(string productId, Action? onBought = null)
{
    public string ProductId => productId;

    /// <summary>The screen that waits for the goods; once it is closed, they come without a word to it.</summary>
    public Component? Asker { get; init; }

    /// <summary>Asks the player to pay, or tells that there is no network; true when there is one.</summary>
    public bool Start()
    {
        if (!Device.IsConnected())
        {
            StoreManager.NoNetworkEvent.Fire();
            return false;
        }
        StoreManager.Instance.StartPurchase(this);
        return true;
    }

    internal void Answer()
    {
        if (Asker?.IsActiveAndEnabled != false)
        {
            onBought?.Invoke();
        }
    }
}
