namespace VortaRun.Rules;

/// <summary>The colours of a popup's buttons: refusing, agreeing, offering, and two with a price to pay.</summary>
public enum PopupButtonVariant
{
    Grey = 0,
    Green = 1,
    Orange = 2,
    Delivery = 3,
    ADS = 4,
}
