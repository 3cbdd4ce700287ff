using System.Globalization;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Turns times, amounts, places and colours into the texts that the screens show.</summary>
public static class FormatHelper
{
    /// <summary>Groups digits by three with a blank between the groups.</summary>
    public static readonly NumberFormatInfo numberFormatter = CreateNumberFormatter();

    private static readonly string[] RomanNumerals = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"];

    /// <summary>An amount of money or of goods: "1 234 567".</summary>
    public static string FormatAmount(long amount) => amount.ToString("n0", numberFormatter);

    public static string FormatMiles(float miles) => LocalizationManager.GetText("ui_miles", miles.ToString("f2", numberFormatter));

    /// <summary>A clock text from "0:59" over "01:00:00" to "01:01:01:01"; an hour part of zero is left out.</summary>
    public static string FormatSeconds(float seconds)
    {
        const int SecondsPerDay = 86400;
        var total = (int)seconds;
        var time = TimeSpan.FromSeconds(total % SecondsPerDay);
        var days = total >= SecondsPerDay ? $"{total / SecondsPerDay:D2}:" : "";
        var minutes = time.Hours > 0 ? $"{time.Hours:D2}:{time.Minutes:D2}" : $"{time.Minutes}";
        return $"{days}{minutes}:{time.Seconds:D2}";
    }

    public static string FormatTimeMillis(int milliseconds, bool leadingZero)
    {
        var seconds = (milliseconds / 1000).ToString(leadingZero ? "D2" : "D1", CultureInfo.InvariantCulture);
        return $"{seconds}.{milliseconds % 1000:D3}";
    }

    public static string IntToOrdinal(int number)
    {
        var ending = (number % 100, number % 10) switch
        {
            _ when number <= 0 => "",
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return $"{number}{ending}";
    }

    public static string IntToRoman(int number) => number is >= 1 and <= 9 ? RomanNumerals[number - 1] : "X";

    /// <summary>The colour as RRGGBB; its alpha is left out.</summary>
    public static string ColorToHex(Color color)
    {
        return Channel(color.R) + Channel(color.G) + Channel(color.B);

        static string Channel(float value) => ((byte)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2");
    }

    /// <summary>The colour of RRGGBB or RRGGBBAA; opaque black for a text of another length.</summary>
    public static Color HexToColor(string? text)
    {
        if (text is not { Length: 6 or 8 })
        {
            Log.Warning("Invalid hex: " + text);
            return Color.Black;
        }

        return Color.TryHex(text, out Color color) ? color : throw new FormatException($"'{text}' is no hexadecimal colour");
    }

    private static NumberFormatInfo CreateNumberFormatter()
    {
        var format = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        format.NumberGroupSeparator = " ";
        return NumberFormatInfo.ReadOnly(format);
    }
}
