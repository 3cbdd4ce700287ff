/*
 * Turns JSON text into a stream of tokens and checks the grammar on the way. Read asks the lexer
 * for a token, matches it against place, which holds what may come next, and leaves the result in
 * Token and Value. openContainers holds the brackets still open; it decides whether a comma leads
 * to a name or an element and which bracket may close. The document ends with its root value:
 * EndOfJson then turns true and Read returns false.
 */
using System.Globalization;

namespace ZLT.Json;

/// <summary>Reads one JSON document, token by token.</summary>
public sealed class JsonReader
{
    /// <summary>How many containers may stand round a value: deeper text would exhaust the stack of who reads it.</summary>
    internal const int MaxNestingDepth = 100;

    private readonly TextReader reader;
    private readonly bool ownsReader;
    private readonly Lexer lexer;
    private readonly Stack<LexerToken> openContainers = new();
    private Place place = Place.Document;

    public JsonReader(string text)
        : this(new StringReader(text), ownsReader: true)
    {
    }

    public JsonReader(TextReader reader, bool ownsReader = false)
    {
        ArgumentNullException.ThrowIfNull(reader);
        this.reader = reader;
        this.ownsReader = ownsReader;
        lexer = new Lexer(reader);
    }

    /// <summary>What the grammar allows next.</summary>
    private enum Place
    {
        Document,
        /// <summary>
        /// Follows an opening brace, where a closing one is allowed too. After a comma the place is
        /// Name, which refuses it, so {"a":1,} fails.
        /// </summary>
        FirstName,
        Name,
        Colon,
        FirstElement,
        Element,
        Separator,
    }

    /// <summary>Whether an object mapper passes over names that its record lacks.</summary>
    public bool SkipNonMembers { get; set; } = true;

    /// <summary>Whether an object mapper takes true, "true" and 1 for the same, as people do who write documents by hand.</summary>
    public bool HasLooseScalars { get; set; }

    /// <summary>
    /// Speaks of the last token cut, not of the text: Read stops asking once the root has closed,
    /// so this stays false even when nothing follows.
    /// </summary>
    public bool EndOfInput => lexer.EndOfInput;

    public bool EndOfJson { get; private set; }

    public JsonToken Token { get; private set; }

    public object? Value { get; private set; }

    /// <summary>Goes to the next token; false when the document has ended.</summary>
    public bool Read()
    {
        if (EndOfJson)
        {
            return false;
        }

        LexerToken token = NextToken();
        // Commas and colons are not given to the caller: they move place on, and the token behind
        // them is handled in the same call.
        if (place == Place.Separator && token == LexerToken.Comma)
        {
            place = openContainers.Peek() == LexerToken.ObjectStart ? Place.Name : Place.Element;
            token = NextToken();
        }
        else if (place == Place.Colon && token == LexerToken.Colon)
        {
            place = Place.Element;
            token = NextToken();
        }

        switch (place)
        {
            case Place.FirstName or Place.Name when token == LexerToken.String:
                Give(JsonToken.PropertyName, lexer.StringValue);
                place = Place.Colon;
                break;
            case Place.Document or Place.FirstElement or Place.Element when IsValueStart(token):
                ReadValue(token);
                break;
            // In these places a container is open, so ClosesContainer has one to peek at.
            case Place.FirstName or Place.FirstElement or Place.Separator when ClosesContainer(token):
                openContainers.Pop();
                Give(token == LexerToken.ObjectEnd ? JsonToken.ObjectEnd : JsonToken.ArrayEnd);
                EndValue();
                break;
            default:
                throw new JsonException($"Invalid token '{token}' in input string");
        }

        return true;
    }

    /// <summary>Passes over the value that comes next, with all that it holds.</summary>
    public void Skip()
    {
        // Called after the name in {"a":[1,2]}, depth is 1; the opening bracket makes it 2, and
        // the loop runs until the closing one brings it back to 1. A scalar takes a single Read.
        var depth = openContainers.Count;
        do
        {
            Read();
        }
        while (openContainers.Count > depth);
    }

    public void Close()
    {
        // Makes later calls of Read return false without touching the reader, which may be
        // disposed below.
        EndOfJson = true;
        Give(JsonToken.None);
        if (ownsReader)
        {
            reader.Dispose();
        }
    }

    private LexerToken NextToken()
    {
        LexerToken token = lexer.NextToken();
        return token == LexerToken.End ? throw new JsonException("Input doesn't evaluate to proper JSON text") : token;
    }

    /// <summary>
    /// The root must be an object, an array or null; strings, numbers and booleans are accepted
    /// inside a container.
    /// </summary>
    private bool IsValueStart(LexerToken token) => token switch
    {
        LexerToken.ObjectStart or LexerToken.ArrayStart or LexerToken.Null => true,
        LexerToken.String or LexerToken.Number or LexerToken.True or LexerToken.False => place != Place.Document,
        _ => false,
    };

    private bool ClosesContainer(LexerToken token) => openContainers.Peek() switch
    {
        LexerToken.ObjectStart => token == LexerToken.ObjectEnd,
        _ => token == LexerToken.ArrayEnd,
    };

    private void ReadValue(LexerToken token)
    {
        // Checked before the push, so with 100 containers open one more may open, but it must stay
        // empty: a value inside it finds 101 and throws.
        if (openContainers.Count > MaxNestingDepth)
        {
            throw new JsonException("Max allowed object depth reached while reading");
        }

        switch (token)
        {
            case LexerToken.ObjectStart:
                openContainers.Push(token);
                place = Place.FirstName;
                Give(JsonToken.ObjectStart);
                // Leaves before EndValue, because the object ends at its closing bracket, where
                // Read calls EndValue.
                return;
            case LexerToken.ArrayStart:
                openContainers.Push(token);
                place = Place.FirstElement;
                Give(JsonToken.ArrayStart);
                return;
            case LexerToken.String:
                Give(JsonToken.String, lexer.StringValue);
                break;
            case LexerToken.Number:
                GiveNumber(lexer.StringValue);
                break;
            case LexerToken.Null:
                Give(JsonToken.Null);
                break;
            default:
                Give(JsonToken.Boolean, token == LexerToken.True);
                break;
        }

        EndValue();
    }

    private void EndValue()
    {
        place = Place.Separator;
        EndOfJson = openContainers.Count == 0;
    }

    private void GiveNumber(string text)
    {
        CultureInfo culture = CultureInfo.InvariantCulture;
        // The spelling picks the type: 2.0 and 2e3 become double, 2 becomes long. Whole numbers
        // too large for long go to ulong, then to decimal: 9223372036854775808 is a ulong Natural,
        // 18446744073709551616 a decimal Real. Callers must expect either type behind each token.
        if (text.AsSpan().ContainsAny(".eE"))
        {
            // Parsing 1e400 succeeds with infinity, so the finite test is what refuses it.
            if (double.TryParse(text, NumberStyles.Float, culture, out var real) && double.IsFinite(real))
            {
                Give(JsonToken.Real, real);
                return;
            }
        }
        else if (long.TryParse(text, NumberStyles.AllowLeadingSign, culture, out var natural))
        {
            Give(JsonToken.Natural, natural);
            return;
        }
        else if (ulong.TryParse(text, NumberStyles.None, culture, out var large))
        {
            Give(JsonToken.Natural, large);
            return;
        }
        else if (decimal.TryParse(text, NumberStyles.Float, culture, out var huge))
        {
            Give(JsonToken.Real, huge);
            return;
        }

        throw new JsonException($"Failed to parse number '{text}'");
    }

    private void Give(JsonToken token, object? value = null)
    {
        // Both are set together, so a token without a value clears the one before it.
        Token = token;
        Value = value;
    }
}
