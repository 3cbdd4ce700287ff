using System.Globalization;
using System.Text;

namespace VortaRun.Vector;

/// <summary>
/// Finds for each character how deeply it is nested in text of the other reading direction: even levels read to the
/// right, odd ones to the left. Numbers in Arabic stay one piece, with the blanks between their groups.
/// </summary>
internal static class ReadingDirection
{
    private enum Kind : byte
    {
        Neutral,
        Right,
        Left,
        Number,
    }

    public static byte[] Levels(string text)
    {
        var levels = new byte[text.Length];
        if (!text.Any(IsRightToLeft))
        {
            return levels;
        }
        for (var start = 0; start < text.Length;)
        {
            var end = text.IndexOf('\n', start);
            end = end < 0 ? text.Length : end + 1;
            FillParagraph(text.AsSpan(start, end - start), levels.AsSpan(start, end - start));
            start = end;
        }
        return levels;
    }

    /// <summary>Tells whether a blank only groups the digits of one number.</summary>
    public static bool IsInsideNumber(ReadOnlySpan<char> text, int at) =>
        at > 0 && at + 1 < text.Length && char.IsDigit(text[at - 1]) && char.IsDigit(text[at + 1])
        && (char.IsWhiteSpace(text[at]) || text[at] is '.' or ',' or ':' or '/');

    private static bool IsRightToLeft(char character) =>
        character is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFE');

    private static void FillParagraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        Span<Kind> kinds = text.Length <= 1024 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        for (var i = 0; i < text.Length; i++)
        {
            kinds[i] = KindOf(text, i, i > 0 ? kinds[i - 1] : Kind.Neutral);
        }
        AttachSigns(text, kinds);

        var firstLetter = kinds.IndexOfAny(Kind.Right, Kind.Left);
        var baseLevel = (byte)(firstLetter >= 0 && kinds[firstLetter] == Kind.Left ? 1 : 0);
        var baseKind = baseLevel == 1 ? Kind.Left : Kind.Right;
        var letters = baseKind;
        var before = baseKind;
        for (var i = 0; i < text.Length;)
        {
            var end = i + 1;
            while (end < text.Length && kinds[end] == kinds[i])
            {
                end++;
            }
            if (kinds[i] == Kind.Neutral)
            {
                // What stands between two stretches of one direction belongs to them, anything else to the paragraph.
                var after = end == text.Length ? baseKind : Side(kinds[end], letters);
                levels[i..end].Fill(before == after ? LevelOf(before, baseLevel) : baseLevel);
            }
            else
            {
                letters = kinds[i] == Kind.Number ? letters : kinds[i];
                before = Side(kinds[i], letters);
                var isNumberInside = kinds[i] == Kind.Number && letters == Kind.Left;
                levels[i..end].Fill(isNumberInside ? (byte)2 : LevelOf(before, baseLevel));
            }
            i = end;
        }
    }

    /// <summary>Numbers count as part of the letters that they follow.</summary>
    private static Kind Side(Kind kind, Kind letters) => kind == Kind.Number ? letters : kind;

    private static byte LevelOf(Kind direction, byte baseLevel) => direction == Kind.Left ? (byte)1 : (byte)(baseLevel * 2);

    private static Kind KindOf(ReadOnlySpan<char> text, int at, Kind before)
    {
        var character = text[at];
        if (char.IsLowSurrogate(character))
        {
            return before;
        }
        if (char.IsDigit(character) || IsInsideNumber(text, at))
        {
            return Kind.Number;
        }
        if (char.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark)
        {
            return before;
        }
        if (IsRightToLeft(character))
        {
            return char.IsPunctuation(character) ? Kind.Neutral : Kind.Left;
        }
        Rune.DecodeFromUtf16(text[at..], out var rune, out _);
        return Rune.IsLetter(rune) ? Kind.Right : Kind.Neutral;
    }

    /// <summary>A sign, a currency or a percent mark goes with the number that it touches.</summary>
    private static void AttachSigns(ReadOnlySpan<char> text, Span<Kind> kinds)
    {
        for (var i = 0; i < text.Length; i++)
        {
            var isSign = text[i] is '+' or '-' or '−' or '%' || char.GetUnicodeCategory(text[i]) == UnicodeCategory.CurrencySymbol;
            var touches = (i > 0 && kinds[i - 1] == Kind.Number) || (i + 1 < text.Length && kinds[i + 1] == Kind.Number);
            if (isSign && touches)
            {
                kinds[i] = Kind.Number;
            }
        }
    }
}
