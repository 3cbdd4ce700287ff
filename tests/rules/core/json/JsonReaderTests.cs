/*
 * Checks how JSON text is split into tokens, which texts are refused and with what message, and
 * how the untyped JsonData behaves. One test drives JsonReader directly; the others go through
 * JsonMapper.ToObject, which returns JsonData when no type is given. The error messages are
 * compared word for word.
 */
using ZLT.Json;

namespace VortaRun.Rules.Tests;

public class JsonReaderTests
{
    [Fact]
    public void Gives_the_tokens_of_a_document_with_comments_and_single_quotes()
    {
        // Covers a line comment, a block comment ending in two stars, an empty block comment and a
        // single-quoted name that holds a double quote. Read returns false once the outer object
        // is closed, so the word after it causes no error.
        var reader = new JsonReader("// head\n{'a\"': 1 /* one **/, \"b\"/**/:[true, null, 1.5E3]} trailing");
        var tokens = new List<(JsonToken, object?)>();
        while (reader.Read())
        {
            tokens.Add((reader.Token, reader.Value));
        }

        Assert.Equal(
            [
                (JsonToken.ObjectStart, null),
                (JsonToken.PropertyName, "a\""),
                (JsonToken.Natural, 1L),
                (JsonToken.PropertyName, "b"),
                (JsonToken.ArrayStart, null),
                (JsonToken.Boolean, true),
                (JsonToken.Null, null),
                (JsonToken.Real, 1500.0),
                (JsonToken.ArrayEnd, null),
                (JsonToken.ObjectEnd, null),
            ],
            tokens);
        Assert.True(reader.EndOfJson);
    }

    [Fact]
    public void Numbers_take_the_smallest_kind_that_holds_them()
    {
        // The second number is long.MaxValue. The third is one more: it still counts as natural,
        // but GetNatural cannot return it as a long. The fourth is 2 to the power of 65, beyond
        // ulong as well, and becomes a real.
        JsonData data = JsonMapper.ToObject("[-0, 9223372036854775807, 9223372036854775808, 36893488147419103232]");
        Assert.Equal(0, data[0].GetNatural());
        Assert.Equal(long.MaxValue, data[1].GetNatural());
        Assert.True(data[2].IsNatural);
        Assert.Throws<InvalidCastException>(() => data[2].GetNatural());
        Assert.Equal(36893488147419103232.0, data[3].GetReal());
    }

    /// <summary>
    /// The first four texts end too early. After them come faults in a single character, then whole
    /// tokens in the wrong place. In {1:2} the colon is refused as a character, because it cannot
    /// follow a number, before the number is judged as a token. 1E999 is well formed but too large
    /// for a double.
    /// </summary>
    [Theory]
    [InlineData("", "Input doesn't evaluate to proper JSON text")]
    [InlineData("{", "Input doesn't evaluate to proper JSON text")]
    [InlineData("[\"a", "Input doesn't evaluate to proper JSON text")]
    [InlineData("[1 /* a", "Input doesn't evaluate to proper JSON text")]
    [InlineData("[01]", "Invalid character '1' in input string")]
    [InlineData("[+1]", "Invalid character '+' in input string")]
    [InlineData("[1.]", "Invalid character ']' in input string")]
    [InlineData("[True]", "Invalid character 'T' in input string")]
    [InlineData("[\"\\x\"]", "Invalid character 'x' in input string")]
    [InlineData("[\"\\u12G4\"]", "Invalid character 'G' in input string")]
    [InlineData("[1,]", "Invalid token 'ArrayEnd' in input string")]
    [InlineData("{\"a\":1,}", "Invalid token 'ObjectEnd' in input string")]
    [InlineData("{\"a\" 1}", "Invalid token 'Number' in input string")]
    [InlineData("[1}", "Invalid token 'ObjectEnd' in input string")]
    [InlineData("{1:2}", "Invalid character ':' in input string")]
    [InlineData("7", "Invalid token 'Number' in input string")]
    [InlineData("[1E999]", "Failed to parse number '1E999'")]
    public void Says_what_is_wrong(string text, string message) =>
        Assert.Equal(message, Assert.Throws<JsonException>(() => JsonMapper.ToObject(text)).Message);

    [Fact]
    public void Deep_nesting_from_outside_is_refused()
    {
        string Nested(int depth) => new string('[', depth) + new string(']', depth);

        // Reading allows 101 nested arrays, one more than JsonMapper.ToJson writes, so written
        // text can be read back.
        JsonMapper.ToObject(Nested(101));
        Assert.Throws<JsonException>(() => JsonMapper.ToObject(Nested(102)));
        // The limit must hold inside a skipped member too; unlimited recursion over a million
        // levels would overflow the stack and end the process.
        Assert.Throws<JsonException>(() => JsonMapper.ToObject<JsonMapperTests.Item>($$"""{"unknown":{{Nested(1_000_000)}}}"""));
    }

    [Fact]
    public void Data_keeps_order_and_writes_back_what_it_read()
    {
        const string Text = """{"z":1,"a":[true,null,"x",2.5],"m":{}}""";
        JsonData data = JsonMapper.ToObject(Text);
        Assert.Equal(["z", "a", "m"], data.Keys);
        Assert.Equal("x", data["a"][2].ToString());
        Assert.Equal(Text, data.ToJson());

        // The change goes through the nested object into data and must appear although data was
        // already written once. EndsWith is enough because "m" is the last name.
        data["m"]["new"] = 3;
        Assert.EndsWith("""{"new":3}}""", data.ToJson());
        Assert.Throws<KeyNotFoundException>(() => data["none"]);
        Assert.Throws<InvalidOperationException>(() => data["a"]["name"]);
        // A new JsonData is neither array nor object yet, so it has no count.
        Assert.Throws<InvalidOperationException>(() => new JsonData().Count);
    }
}
