/*
 * Lays out a bar from left to right by setting local x positions, collider widths and background
 * scales. Refresh settles the two end dividers first, picks the shop button by the screen's ratio,
 * and then measures the distance between the dividers. SpaceSections splits that distance among
 * level, car and fuel, while SpaceCurrencies fills what is left from the end divider to the right
 * edge. Both helpers work only from the numbers Refresh hands them and the public lengths, so the
 * dividers must be in place before either runs.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>Shares out the bar's width: level, car and fuel between two dividers, and the money up to the right edge.</summary>
public sealed class InfoBarSpacer : Component
{
    private const float NarrowestRatio = 1.34f;
    private const float WidestRatio = 1.5f;
    private const float LongShopButtonRatio = 1.45f;

    /// <summary>The ends of the middle section.</summary>
    public required Transform startDivider;

    public required Transform endDivider;

    /// <summary>A middle section shorter than this is left as it is.</summary>
    public float minLength;

    public required Transform levelGroup;
    public required Transform divider1;

    /// <summary>
    /// The width the car section keeps until the middle is at least three times as long; from there
    /// on the three sections are equal.
    /// </summary>
    public float carMinLength;
    public required Transform carGroup;
    public required BoxCollider carCollider;
    public required Transform divider2;

    /// <summary>The width for which the fuel's background was made.</summary>
    public float fuelMinLength;

    public required Transform fuelGroup;
    public required BoxCollider fuelCollider;
    public required Transform fuelBg;

    public required SceneObject shortShopButton;
    public required SceneObject normalShopButton;
    public float shortShopButtonLength;
    public float normalShopButtonLength;

    /// <summary>Stand at places counted from the right edge of the screen.</summary>
    public required Transform cashCurrency;

    public required Transform premiumCurrency;
    public Transform? versusCurrency;

    /// <summary>What cash and premium currency take together.</summary>
    public float cashCurrencyWidth;

    public float versusCurrencyWidth;
    public float currencyPadding;
    public required Transform currencyBG;
    public required BoxCollider currencyCollider;

    /// <summary>Half the height that the camera shows.</summary>
    public int cameraSize = 384;

    /// <summary>How far the end of the middle section moves on a wide screen.</summary>
    public float endDividerMaxRatioOffset;

    /// <summary>
    /// The wide-screen shift is added to where the end divider stands, so this flag lets it happen
    /// once per component.
    /// </summary>
    private bool dividerOffsetApplied;

    public void Refresh()
    {
        startDivider.Object.GetComponent<UIFloatingElement>()?.AdjustPosition();
        endDivider.Object.GetComponent<UIFloatingElement>()?.AdjustPosition();
        // Clamping keeps the fraction below between 0 and 1: a ratio of 1.42 moves the divider by
        // half of endDividerMaxRatioOffset, 1.5 or more by all of it.
        var ratio = Math.Clamp(Device.ScreenAspectRaw, NarrowestRatio, WidestRatio);
        if (!dividerOffsetApplied)
        {
            dividerOffsetApplied = true;
            MoveTo(endDivider, endDivider.LocalPosition.X
                + ((ratio - NarrowestRatio) / (WidestRatio - NarrowestRatio) * endDividerMaxRatioOffset));
        }
        var isShopShort = ratio < LongShopButtonRatio;
        shortShopButton.SetActive(isShopShort);
        normalShopButton.SetActive(!isShopShort);
        var (start, end) = (startDivider.LocalPosition.X, endDivider.LocalPosition.X);
        // Leaving here keeps sections and currencies at their former places, while the end divider
        // and the shop button have already been set.
        if (end - start < minLength)
        {
            Log.Info("New length is too short");
            return;
        }
        SpaceSections(start, end - start);
        SpaceCurrencies((Device.UIRange * cameraSize) - end, isShopShort ? shortShopButtonLength : normalShopButtonLength);
    }

    private static void MoveTo(Transform item, float x) => item.LocalPosition = item.LocalPosition with { X = x };

    private static void SetWidth(BoxCollider collider, float width) => collider.Size = collider.Size with { X = width };

    private void SpaceSections(float start, float length)
    {
        // With carMinLength 200, a length of 500 gives sides of 150 around a car of 200, and a
        // length of 660 gives three times 220. At 600 both ways give 200, so nothing jumps at the
        // change.
        var side = (length - carMinLength) / 2;
        var car = carMinLength;
        if (side >= carMinLength)
        {
            side = car = length / 3;
        }
        MoveTo(levelGroup, start + (side / 2));
        MoveTo(divider1, start + side);
        MoveTo(carGroup, start + side + (car / 2));
        MoveTo(divider2, start + side + car);
        MoveTo(fuelGroup, start + side + car + (side / 2));
        SetWidth(carCollider, car);
        SetWidth(fuelCollider, side);
        fuelBg.LocalScale = fuelBg.LocalScale with { X = side / fuelMinLength };
    }

    private void SpaceCurrencies(float width, float shop)
    {
        currencyBG.LocalScale = currencyBG.LocalScale with { X = width };
        SetWidth(currencyCollider, width);
        currencyCollider.Center = currencyCollider.Center with { X = -width / 2 };
        MoveTo(cashCurrency, currencyPadding - width);
        MoveTo(premiumCurrency, currencyPadding - width);
        if (versusCurrency != null)
        {
            var taken = currencyPadding + cashCurrencyWidth;
            // Versus currency is centred in the gap between cash and shop button. With width 400,
            // shop 100, padding 10, cash 150 and versus 80, taken is 160, the gap leaves 60 over,
            // and x is 160 - 400 + 30 = -210. Without spare room it follows right after the cash.
            MoveTo(versusCurrency, taken - width + (Math.Max(0, width - shop - taken - versusCurrencyWidth) / 2));
        }
    }
}
