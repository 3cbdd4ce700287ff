using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The time until something arrives, and the ways to have it sooner.</summary>
public sealed class DeliveryButtonGroup : Component
{
    /// <summary>The screen that skips or shortens the delivery.</summary>
    public IDeliverySkipper? control;

    /// <summary>Shows what the skip costs.</summary>
    public required Label priceDisplay;

    public required Label timeDisplay;

    /// <summary>Takes some time off for a video.</summary>
    public SceneObject? adTimeButton;

    private bool canRefreshPrice;
    private bool isCarDelivery;

    /// <summary>Seconds left as the group counts them.</summary>
    public int secondsToGo { get; private set; }

    public int skipPremium { get; private set; }

    /// <summary>Shows a delivery whose skip has one price.</summary>
    public void SetDelivery(int skipPremium, int seconds)
    {
        canRefreshPrice = false;
        ShowPrice(skipPremium);
        Start(seconds);
    }

    /// <summary>Shows a delivery whose skip costs less from minute to minute, and which videos shorten.</summary>
    public void SetLiveDelivery(int seconds, bool isCarDelivery)
    {
        canRefreshPrice = true;
        this.isCarDelivery = isCarDelivery;
        Start(seconds);
        RefreshPrice();
    }

    public void SetActive(bool active)
    {
        if (!active)
        {
            CancelInvoke(Tick);
        }
        Object.SetActive(active);
    }

    public void SkipDeliveryAction() => Invoke(() => control?.SkipDeliveryAction(), 0);

    public void TryAdSpeedUp() => Invoke(() => control?.TryAdSpeedUp(), 0);

    private void Start(int seconds)
    {
        secondsToGo = seconds;
        adTimeButton?.SetActive(canRefreshPrice);
        RefreshTime();
        CancelInvoke(Tick);
        if (seconds > 0)
        {
            InvokeRepeating(Tick, 1, 1);
        }
    }

    private void Tick()
    {
        secondsToGo = Math.Max(0, secondsToGo - 1);
        RefreshTime();
        RefreshPrice();
    }

    private void RefreshTime() => timeDisplay.Text = FormatHelper.FormatSeconds(secondsToGo);

    private void RefreshPrice()
    {
        if (canRefreshPrice)
        {
            ShowPrice(DeliveryPrice.OfTime(secondsToGo, isCarDelivery));
        }
    }

    private void ShowPrice(int price)
    {
        skipPremium = price;
        priceDisplay.Text = FormatHelper.FormatAmount(price);
    }
}
