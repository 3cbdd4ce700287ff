using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A purchase that somebody has asked for. The store's answer, however late, is for it alone.</summary>
public sealed class PurchaseRequest(string productId, Action? onBought = null)
{
    public string ProductId => productId;

    /// <summary>The screen that waits for the goods; once it is closed, they come without a word to it.</summary>
    public Component? Asker { get; init; }

    /// <summary>Gives the goods the looks in which they were ordered, wherever the player is by then.</summary>
    public Action? Dress { get; init; }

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
        Dress?.Invoke();
        if (Asker?.IsActiveAndEnabled != false)
        {
            onBought?.Invoke();
        }
    }
}
