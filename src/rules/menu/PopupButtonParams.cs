namespace VortaRun.Rules;

/// <summary>One button of a popup: how it looks, what it says and what it does.</summary>
public sealed record PopupButtonParams(
    PopupButtonVariant variant, Action? action, bool closeOnPress, string labelId, params string[] locParams)
{
    /// <summary>The quiet answer "No, thanks".</summary>
    public static PopupButtonParams Refuse(Action? action = null) => Grey("popup_no_thanks", action);

    public static PopupButtonParams Grey(string labelId, Action? action = null) =>
        new(PopupButtonVariant.Grey, action, closeOnPress: true, labelId);

    public static PopupButtonParams Green(string labelId, Action? action = null) =>
        new(PopupButtonVariant.Green, action, closeOnPress: true, labelId);

    public static PopupButtonParams Orange(string labelId, Action? action = null, params string[] locParams) =>
        new(PopupButtonVariant.Orange, action, closeOnPress: true, labelId, locParams);
}
