using System.Globalization;
using VortaRun.Services;

namespace ZLT.Json;

/// <summary>Takes a scalar for what a hand-written document means by it: true, "true" and 1 are the same, and numbers may stand in quotes.</summary>
internal static class LooseScalar
{
    public static object Convert(object value, Type target)
    {
        var text = value is bool flag ? (flag ? "true" : "false") : System.Convert.ToString(value, CultureInfo.InvariantCulture)!;
        return target == typeof(string) ? text
            : target == typeof(bool) ? SwitchText.Read(text) ?? throw new JsonException($"must be true or false: '{text}'")
            : target.IsPrimitive && value is string ? ReadNumber(text)
            : value;
    }

    private static object ReadNumber(string text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole
        : double.TryParse(text, CultureInfo.InvariantCulture, out var fraction) ? fraction
        : throw new JsonException($"must be a number: '{text}'");
}
