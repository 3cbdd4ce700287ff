/*
 * Turns tagged text into plain characters and spans that carry size, colour or picture. Read walks
 * the text once and hands each bracketed piece to ApplyTag; what that refuses is copied as
 * ordinary characters. Open sizes and colours lie on two stacks, whose tops dress the span being
 * built. A tag that changes a stack first calls EndSpan, which reads the tops as they are at that
 * moment. Nothing is reset, so one instance serves one text.
 */
using System.Globalization;
using System.Text;

namespace VortaRun.Engine;

/// <summary>Reads one rich text from its first character to its last.</summary>
internal sealed class RichTextReader(float baseSize)
{
    private readonly StringBuilder characters = new();
    private readonly List<TextSpan> spans = [];
    private readonly Stack<float> sizes = new();
    private readonly Stack<Color> colors = new();
    private int spanStart;

    private float Size => sizes.TryPeek(out var size) ? size : baseSize;

    private Color? Color => colors.TryPeek(out var color) ? color : null;

    public RichText Read(string text)
    {
        var at = 0;
        while (at < text.Length)
        {
            var end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end > 0 && ApplyTag(text.AsSpan(at + 1, end - at - 1)))
            {
                at = end + 1;
            }
            else
            {
                // Only one character is copied and the search goes on behind it, so a lone bracket
                // before a real tag doesn't swallow that tag.
                characters.Append(text[at++]);
            }
        }
        EndSpan();
        return new(characters.ToString(), spans);
    }

    private bool ApplyTag(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "br":
                characters.Append('\n');
                return true;
            case "/color":
                return Close(colors);
            case "/size":
                return Close(sizes);
        }
        if (tag.StartsWith("sprite="))
        {
            return AddPicture(tag[7..]);
        }
        if (tag.StartsWith("size="))
        {
            return OpenSize(tag[5..]);
        }
        return OpenColor(tag.StartsWith("color=") ? tag[6..] : tag);
    }

    private bool AddPicture(ReadOnlySpan<char> number)
    {
        // Digits alone are accepted, so no tag can give -1, which marks a span without a picture.
        if (!int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var picture))
        {
            return false;
        }
        EndSpan();
        characters.Append(RichText.PictureMark);
        EndSpan(picture);
        return true;
    }

    private bool OpenSize(ReadOnlySpan<char> value)
    {
        const NumberStyles Style = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;
        if (!float.TryParse(value, Style, CultureInfo.InvariantCulture, out var size))
        {
            return false;
        }
        EndSpan();
        // A sign counts from the base size, not the enclosing one: with base 20, +5 gives 25 and
        // -30 gives 1.
        var isRelative = value[0] is '+' or '-';
        sizes.Push(Math.Max(1, isRelative ? baseSize + size : size));
        return true;
    }

    private bool OpenColor(ReadOnlySpan<char> value)
    {
        if (!value.StartsWith("#") || !VortaRun.Engine.Color.TryHex(value[1..], out var color))
        {
            return false;
        }
        EndSpan();
        colors.Push(color);
        return true;
    }

    /// <summary>
    /// A closing tag with nothing open is taken out of the text too and changes no style.
    /// </summary>
    private bool Close<T>(Stack<T> opened)
    {
        EndSpan();
        opened.TryPop(out _);
        return true;
    }

    private void EndSpan(int picture = -1)
    {
        if (characters.Length > spanStart)
        {
            spans.Add(new(spanStart, characters.Length, Size, Color, picture));
            spanStart = characters.Length;
        }
    }
}
