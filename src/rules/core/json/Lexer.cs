/*
 * Splits JSON text from a TextReader into tokens with one character of lookahead. NextToken skips
 * white space and comments, then ReadToken picks the kind of token by its first character; strings
 * and numbers leave their text in StringValue. The order of tokens is not judged here, so a
 * misplaced comma passes. Malformed or unfinished tokens throw JsonException.
 */
using System.Text;

namespace ZLT.Json;

/// <summary>The smallest parts of a JSON text.</summary>
internal enum LexerToken
{
    End,
    ObjectStart,
    ObjectEnd,
    ArrayStart,
    ArrayEnd,
    Comma,
    Colon,
    String,
    Number,
    True,
    False,
    Null,
}

/// <summary>Cuts a JSON text into tokens.</summary>
internal sealed class Lexer(TextReader input)
{
    private const int EndOfText = -1;

    /// <summary>
    /// Shared by strings and numbers, so it must be cleared at the start of both.
    /// </summary>
    private readonly StringBuilder text = new(128);

    public bool AllowComments { get; set; } = true;

    public bool AllowSingleQuotedStrings { get; set; } = true;

    public bool EndOfInput => Token == LexerToken.End;

    public LexerToken Token { get; private set; }

    /// <summary>The text of the last string or number.</summary>
    public string StringValue { get; private set; } = "";

    public LexerToken NextToken()
    {
        SkipSpace();
        Token = ReadToken();
        return Token;
    }

    private static JsonException UnfinishedInput() => new("Input doesn't evaluate to proper JSON text");

    /// <summary>
    /// Takes an int so that the end of the text, -1, is reported as unfinished input and not as a
    /// character.
    /// </summary>
    private static JsonException Invalid(int unit) =>
        unit == EndOfText ? UnfinishedInput() : new JsonException($"Invalid character '{(char)unit}' in input string");

    /// <summary>
    /// The range 9 to 13 also takes in vertical tab and form feed, which strict JSON refuses
    /// between tokens.
    /// </summary>
    private static bool IsSpace(int unit) => unit is ' ' or (>= 9 and <= 13);

    private static bool IsDigit(int unit) => unit is >= '0' and <= '9';

    private LexerToken ReadToken()
    {
        // Peeks because ReadNumber must still find the first character to collect it. For other
        // tokens it is consumed below, so ReadString starts behind the quote and ReadWord behind
        // the first letter.
        var first = input.Peek();
        if (first == '-' || IsDigit(first))
        {
            return ReadNumber();
        }

        input.Read();
        return first switch
        {
            EndOfText => LexerToken.End,
            '{' => LexerToken.ObjectStart,
            '}' => LexerToken.ObjectEnd,
            '[' => LexerToken.ArrayStart,
            ']' => LexerToken.ArrayEnd,
            ',' => LexerToken.Comma,
            ':' => LexerToken.Colon,
            '"' => ReadString('"'),
            '\'' when AllowSingleQuotedStrings => ReadString('\''),
            't' => ReadWord("rue", LexerToken.True),
            'f' => ReadWord("alse", LexerToken.False),
            'n' => ReadWord("ull", LexerToken.Null),
            _ => throw Invalid(first),
        };
    }

    private void SkipSpace()
    {
        while (true)
        {
            var next = input.Peek();
            if (next == '/' && AllowComments)
            {
                input.Read();
                SkipComment();
            }
            else if (IsSpace(next))
            {
                input.Read();
            }
            else
            {
                return;
            }
        }
    }

    private void SkipComment()
    {
        var kind = input.Read();
        if (kind == '/')
        {
            // A line comment may end with the text, whereas a block comment must be closed, since
            // ReadUnit throws at the end.
            input.ReadLine();
            return;
        }

        if (kind != '*')
        {
            throw Invalid(kind);
        }

        for (int last = 0, next = ReadUnit(); last != '*' || next != '/'; next = ReadUnit())
        {
            last = next;
        }
    }

    private LexerToken ReadWord(string rest, LexerToken token)
    {
        // Nothing past the word is looked at: truex gives True, and the x fails in the next call.
        foreach (var expected in rest)
        {
            var unit = input.Read();
            if (unit != expected)
            {
                throw Invalid(unit);
            }
        }

        return token;
    }

    private LexerToken ReadNumber()
    {
        text.Clear();
        TakeAny('-');
        // A leading zero stands alone: 0.5 passes, while in 05 the 5 is left over and fails the
        // check of what follows.
        if (!TakeAny('0'))
        {
            TakeDigits();
        }

        if (TakeAny('.'))
        {
            TakeDigits();
        }

        if (TakeAny('e', 'E'))
        {
            TakeAny('+', '-');
            TakeDigits();
        }

        // The delimiter is peeked at, not read, because it belongs to the next token. Any other
        // character throws, as the a does in 12a.
        var next = input.Peek();
        var isComplete = next is EndOfText or ',' or ']' or '}' || IsSpace(next) || (next == '/' && AllowComments);
        if (!isComplete)
        {
            throw Invalid(next);
        }

        StringValue = text.ToString();
        return LexerToken.Number;
    }

    private bool TakeAny(params ReadOnlySpan<char> accepted)
    {
        var next = input.Peek();
        // The end is tested before the cast, which would turn -1 into the ordinary unit U+FFFF.
        if (next == EndOfText || !accepted.Contains((char)next))
        {
            return false;
        }

        text.Append((char)input.Read());
        return true;
    }

    private void TakeDigits()
    {
        // At least one digit is required, which refuses a lone minus, 1. and 1e.
        if (!IsDigit(input.Peek()))
        {
            throw Invalid(input.Peek());
        }

        while (IsDigit(input.Peek()))
        {
            text.Append((char)input.Read());
        }
    }

    private LexerToken ReadString(char quote)
    {
        text.Clear();
        for (var unit = ReadUnit(); unit != quote; unit = ReadUnit())
        {
            // ReadEscaped consumes the unit behind the backslash, so an escaped quote doesn't end
            // the string. Raw line breaks are taken as they are.
            text.Append(unit == '\\' ? ReadEscaped() : unit);
        }

        StringValue = text.ToString();
        return LexerToken.String;
    }

    private char ReadEscaped()
    {
        var unit = ReadUnit();
        return unit switch
        {
            '"' or '\'' or '/' or '\\' => unit,
            'b' => '\b',
            'f' => '\f',
            'n' => '\n',
            'r' => '\r',
            't' => '\t',
            'u' => ReadCodeUnit(),
            _ => throw Invalid(unit),
        };
    }

    private char ReadCodeUnit()
    {
        var value = 0;
        for (var i = 0; i < 4; i++)
        {
            var digit = ReadUnit();
            if (!char.IsAsciiHexDigit(digit))
            {
                throw Invalid(digit);
            }

            value = (value * 16) + Convert.ToInt32(digit.ToString(), 16);
        }

        return (char)value;
    }

    private char ReadUnit()
    {
        var unit = input.Read();
        return unit == EndOfText ? throw UnfinishedInput() : (char)unit;
    }
}
