/*
 * Builds JSON text through calls that follow its structure: open, name, value, close. context
 * describes the innermost open container and openContexts those around it. A name sets
 * ExpectingValue and the value after it clears the flag, which tells BeginItem whether a separator
 * is due and Check whether the call fits. With Validate on, the root must be an object or array,
 * and nothing may follow once it is closed.
 */
using System.Globalization;
using System.Text;

namespace ZLT.Json;

/// <summary>Writes one JSON document, token by token, compact or indented.</summary>
public sealed class JsonWriter
{
    private const int IndentValue = 4;

    private readonly StringBuilder? stringBuilder;
    private readonly Stack<WriterContext> openContexts = new();
    /// <summary>
    /// The root context is neither object nor array: Open accepts that, while BeginValue refuses a
    /// bare scalar.
    /// </summary>
    private WriterContext context = new();
    private bool hasReachedEnd;
    private int indentation;

    public JsonWriter()
        : this(new StringBuilder())
    {
    }

    public JsonWriter(StringBuilder builder)
        : this(new StringWriter(builder, CultureInfo.InvariantCulture))
    {
        // Kept for ToString, which gives an empty text when the caller brought a TextWriter
        // instead.
        stringBuilder = builder;
    }

    public JsonWriter(TextWriter writer)
    {
        ArgumentNullException.ThrowIfNull(writer);
        TextWriter = writer;
    }

    public TextWriter TextWriter { get; }

    public bool PrettyPrint { get; set; }

    /// <summary>
    /// When off, misplaced calls go through and can give text that isn't JSON. Closing more than
    /// was opened still throws, from the empty stack.
    /// </summary>
    public bool Validate { get; set; } = true;

    public void WriteObjectStart() => Open('{', new WriterContext { InObject = true });

    public void WriteArrayStart() => Open('[', new WriterContext { InArray = true });

    public void WriteObjectEnd()
    {
        Check(context.InObject && !context.ExpectingValue, "Can't close an object here");
        Close('}');
    }

    public void WriteArrayEnd()
    {
        Check(context.InArray, "Can't close an array here");
        Close(']');
    }

    public void WritePropertyName(string name)
    {
        Check(context.InObject && !context.ExpectingValue, "Can't add a property here");
        BeginItem();
        PutString(name);

        if (PrettyPrint)
        {
            // Colons line up with the longest name so far in this object; lines already written
            // stay as they are. After "speed" the padding is 5, so "id" gets 5 - 2 + 1 = 4 spaces
            // before its colon.
            context.Padding = Math.Max(context.Padding, name.Length);
            PutSpaces(context.Padding - name.Length + 1);
            TextWriter.Write(": ");
        }
        else
        {
            TextWriter.Write(':');
        }

        context.ExpectingValue = true;
    }

    public void Write(bool value) => PutValue(value ? "true" : "false");

    public void Write(long value) => PutValue(value.ToString(CultureInfo.InvariantCulture));

    public void Write(ulong value) => PutValue(value.ToString(CultureInfo.InvariantCulture));

    public void Write(decimal value) => PutValue(value.ToString(CultureInfo.InvariantCulture));

    public void Write(double value) => PutValue(RoundTripText(value));

    public void Write(string? value)
    {
        if (value == null)
        {
            PutValue("null");
            return;
        }

        BeginValue();
        PutString(value);
        context.ExpectingValue = false;
    }

    public override string ToString() => stringBuilder?.ToString() ?? "";

    private static string RoundTripText(double value)
    {
        if (!double.IsFinite(value))
        {
            throw new JsonException(FormattableString.Invariant($"JSON has no number for {value}"));
        }

        // Saved texts keep this form: the platform's shortest text differs from it in digits and notation.
        var text = value.ToString("G15", CultureInfo.InvariantCulture);
        // Fifteen digits are enough for 0.1, but turn 0.1 + 0.2 into 0.3, which is another double;
        // 17 digits then give 0.30000000000000004.
        if (double.Parse(text, CultureInfo.InvariantCulture) != value)
        {
            text = value.ToString("G17", CultureInfo.InvariantCulture);
        }

        // A whole value such as 3 becomes 3.0, because JsonReader takes a number without point or
        // exponent for Natural.
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    private void Open(char bracket, WriterContext opened)
    {
        var isAllowed = !context.InObject || context.ExpectingValue;
        // The message quotes the text written so far, so it is built on failure alone; otherwise
        // each opened container would copy that text.
        Check(isAllowed, isAllowed ? "" : $"Expected a property in obj? True expect val? False <{this}>");
        // Must precede the push: the comma and line start belong to the outer container, whose
        // count goes up here.
        BeginItem();
        TextWriter.Write(bracket);
        openContexts.Push(context);
        context = opened;
        indentation += IndentValue;
    }

    private void Close(char bracket)
    {
        context = openContexts.Pop();
        // The closed container was the value that the outer context may have been waiting for.
        context.ExpectingValue = false;
        hasReachedEnd = openContexts.Count == 0;
        // Lowered before the line start, so the closing bracket stands as deep as the line that
        // opened the container.
        indentation -= IndentValue;
        PutLineStart();
        TextWriter.Write(bracket);
    }

    private void PutValue(string text)
    {
        BeginValue();
        TextWriter.Write(text);
        context.ExpectingValue = false;
    }

    private void BeginValue()
    {
        Check(context.InArray || context.ExpectingValue, "Can't add a value here");
        BeginItem();
    }

    private void BeginItem()
    {
        // A value after a name belongs to the item which that name began, so it gets no comma,
        // line start or count of its own.
        if (context.ExpectingValue)
        {
            return;
        }

        context.Count++;
        if (context.Count > 1)
        {
            TextWriter.Write(',');
        }

        PutLineStart();
    }

    private void Check(bool isAllowed, string message)
    {
        if (!Validate)
        {
            return;
        }

        if (hasReachedEnd)
        {
            throw new JsonException("A complete JSON symbol has already been written");
        }

        if (!isAllowed)
        {
            throw new JsonException(message);
        }
    }

    private void PutLineStart()
    {
        // The root passes here too, so indented text begins with a line break.
        if (PrettyPrint)
        {
            TextWriter.Write('\n');
            PutSpaces(indentation);
        }
    }

    private void PutSpaces(int count)
    {
        for (var i = 0; i < count; i++)
        {
            TextWriter.Write(' ');
        }
    }

    private void PutString(string text)
    {
        TextWriter.Write('"');
        foreach (var unit in text)
        {
            switch (unit)
            {
                case '"': TextWriter.Write("\\\""); break;
                case '\\': TextWriter.Write("\\\\"); break;
                case '\b': TextWriter.Write("\\b"); break;
                case '\t': TextWriter.Write("\\t"); break;
                case '\n': TextWriter.Write("\\n"); break;
                case '\f': TextWriter.Write("\\f"); break;
                case '\r': TextWriter.Write("\\r"); break;
                case < ' ' or > '~': TextWriter.Write(FormattableString.Invariant($"\\u{(int)unit:X4}")); break;
                default: TextWriter.Write(unit); break;
            }
        }

        TextWriter.Write('"');
    }
}
