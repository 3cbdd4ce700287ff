/*
 * Checks the exact text JsonWriter produces for numbers, strings and layout, and the calls it
 * refuses. Single values go through Written, which wraps them in an array because the writer takes
 * no value at the top level. Refused calls go through AssertFails, which compares the message.
 */
using ZLT.Json;

namespace VortaRun.Rules.Tests;

public class JsonWriterTests
{
    /// <summary>
    /// Whole numbers get ".0", so they are read back as reals. Size alone does not choose the form:
    /// 1e15 is written with an exponent, while the larger 1234567890123456 is written out in
    /// digits.
    /// </summary>
    [Theory]
    [InlineData(2.0, "2.0")]
    [InlineData(-0.25, "-0.25")]
    [InlineData(1e20, "1E+20")]
    [InlineData(0.00001, "1E-05")]
    [InlineData(0.0001, "0.0001")]
    [InlineData(1e14, "100000000000000.0")]
    [InlineData(1e15, "1E+15")]
    [InlineData(0.1f, "0.10000000149011612")]
    [InlineData(0.1 + 0.2, "0.30000000000000004")]
    [InlineData(123456789012345678.0, "1.2345678901234568E+17")]
    [InlineData(1234567890123456.0, "1234567890123456.0")]
    public void Floats_keep_their_saved_form(double value, string expected) =>
        Assert.Equal($"[{expected}]", Written(writer => writer.Write(value)));

    /// <summary>
    /// The slash stays as it is, and characters without a short escape become four uppercase hex
    /// digits. The flag lies above U+FFFF and is written as its two surrogates, D83C and DFC1.
    /// </summary>
    [Theory]
    [InlineData("a/b", "a/b")]
    [InlineData("\"\\\b\t\n\f\r\v\u007f", "\\\"\\\\\\b\\t\\n\\f\\r\\u000B\\u007F")]
    [InlineData("é🏁", "\\u00E9\\uD83C\\uDFC1")]
    public void Texts_are_written_in_plain_ascii(string text, string expected) =>
        Assert.Equal($"[\"{expected}\"]", Written(writer => writer.Write(text)));

    /// <summary>
    /// The pretty form begins with a line break and pads names to the longest one so far: "a" comes
    /// before "bb" and gets no padding, while "c" gets one extra space.
    /// </summary>
    [Theory]
    [InlineData(false, """{"a":1,"bb":"x","c":[]}""")]
    [InlineData(true, "\n{\n    \"a\" : 1,\n    \"bb\" : \"x\",\n    \"c\"  : [\n    ]\n}")]
    public void Layout(bool prettyPrint, string expected)
    {
        var writer = new JsonWriter { PrettyPrint = prettyPrint };
        writer.WriteObjectStart();
        writer.WritePropertyName("a");
        writer.Write(1L);
        writer.WritePropertyName("bb");
        writer.Write("x");
        writer.WritePropertyName("c");
        writer.WriteArrayStart();
        writer.WriteArrayEnd();
        writer.WriteObjectEnd();

        Assert.Equal(expected, writer.ToString());
        // Closing the outer object completes the document, and the same writer does not begin a
        // second one.
        AssertFails(writer.WriteObjectStart, "A complete JSON symbol has already been written");
    }

    [Fact]
    public void Misplaced_calls_are_refused()
    {
        // One writer serves all the steps, so a refused call must leave its state unchanged for
        // the next step to give the expected message.
        var writer = new JsonWriter();
        AssertFails(() => writer.Write(1L), "Can't add a value here");
        writer.WriteObjectStart();
        AssertFails(() => writer.Write(1L), "Can't add a value here");
        AssertFails(writer.WriteArrayEnd, "Can't close an array here");
        // Inside an object an array needs a property name first; the message reports that the
        // writer is in an object and expects no value.
        AssertFails(writer.WriteArrayStart, "Expected a property in obj? True expect val? False <{>");
        writer.WritePropertyName("a");
        AssertFails(() => writer.WritePropertyName("b"), "Can't add a property here");
        AssertFails(writer.WriteObjectEnd, "Can't close an object here");
    }

    /// <summary>
    /// JSON has no form for NaN, so writing it must fail at once instead of giving a text that
    /// cannot be read.
    /// </summary>
    [Fact]
    public void A_number_that_no_reader_accepts_is_refused() =>
        Assert.Throws<JsonException>(() => Written(writer => writer.Write(double.NaN)));

    private static string Written(Action<JsonWriter> write)
    {
        var writer = new JsonWriter();
        writer.WriteArrayStart();
        write(writer);
        writer.WriteArrayEnd();
        return writer.ToString();
    }

    /// <summary>
    /// Assert.Throws accepts exactly JsonException, not a type derived from it.
    /// </summary>
    private static void AssertFails(Action call, string message) =>
        Assert.Equal(message, Assert.Throws<JsonException>(call).Message);
}
