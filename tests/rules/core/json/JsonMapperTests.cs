/*
 * Checks JsonMapper by writing small objects to JSON text, reading that text back and comparing
 * both with exact expectations. The nested classes at the end are the material: their initial
 * values, member kinds and attributes are part of the expected texts, so a change there changes
 * the tests above. Properties are written before fields, whatever their order in the class.
 * JsonReaderTests uses Item as well.
 */
using System.Text;
using ZLT.Json;

namespace VortaRun.Rules.Tests;

public class JsonMapperTests
{
    /// <summary>
    /// Enum values are written as their numbers, so Second gives 1 and Last gives 255, the largest
    /// value a byte holds.
    /// </summary>
    public enum Small : byte
    {
        First,
        Second,
        Last = 255,
    }

    [Fact]
    public void An_alias_takes_the_place_of_the_member_name()
    {
        var text = JsonMapper.ToJson(new Item { Id = "gold", Quantity = 5 });
        Assert.Equal("""{"q":5,"i":"gold"}""", text);

        Item read = JsonMapper.ToObject<Item>(text)!;
        Assert.Equal(("gold", 5), (read.Id, read.Quantity));

        // Id and Quantity are unknown names here because their aliases do not accept the original
        // name. The "i" inside the unknown "other" must be skipped with it, so both members keep
        // their initial values.
        read = JsonMapper.ToObject<Item>("""{"Id":"gold","Quantity":5,"other":{"i":["x"]}}""")!;
        Assert.Equal(("none", 1), (read.Id, read.Quantity));
    }

    [Fact]
    public void Every_kind_of_member_comes_back_as_it_was()
    {
        // The written form ends at whole seconds and carries no kind, so the date has no fraction
        // and comes back as Unspecified.
        var date = new DateTime(2024, 3, 5, 14, 7, 9);
        var record = new Everything
        {
            Maybe = null,
            Single = 0.1f,
            Price = 1.5m,
            Date = date,
            Kinds = [Small.Second, Small.Last],
            Counts = new() { ["Count"] = 1, ["é"] = 2 },
            Grid = [[1, 2], []],
        };

        var text = JsonMapper.ToJson(record);
        // Single is widened to double before it is written, which turns 0.1f into
        // 0.10000000149011612. The constant Version is written too, and its presence in the text
        // must not make the later read fail.
        Assert.Equal(
            """{"Maybe":null,"Single":0.10000000149011612,"Price":1.5,"Date":"03/05/2024 14:07:09","Kinds":[1,255]"""
            + ""","Counts":{"Count":1,"\u00E9":2},"Grid":[[1,2],[]],"Version":3,"hidden":7}""",
            text);

        Everything read = JsonMapper.ToObject<Everything>(text)!;
        // Writing the copy again compares the members without needing equality on Everything.
        Assert.Equal(text, JsonMapper.ToJson(read));
        Assert.Equal((0.1f, date, DateTimeKind.Unspecified), (read.Single, read.Date, read.Date.Kind));
        Assert.Equal(record.Counts, read.Counts);
    }

    /// <summary>
    /// A real is refused for an int even when it is whole, as with 3.0, and 3000000000 is above the
    /// int limit of 2147483647. A row with a null message checks the exception type alone.
    /// </summary>
    [Theory]
    [InlineData("""{"q":3.0}""", typeof(JsonException),
        "Can't assign value '3' (type System.Double) to type System.Int32")]
    [InlineData("""{"q":null}""", typeof(JsonException), "Can't assign null to an instance of type System.Int32")]
    [InlineData("""{"q":[1]}""", typeof(JsonException), "Type System.Int32 can't act as an array")]
    [InlineData("""{"q":3000000000}""", typeof(JsonException), null)]
    public void Values_that_do_not_fit_are_refused(string text, Type error, string? message)
    {
        Exception thrown = Assert.Throws(error, () => JsonMapper.ToObject<Item>(text));
        // Without an expected message the thrown one is compared with itself, which always passes.
        Assert.Equal(message ?? thrown.Message, thrown.Message);
    }

    [Fact]
    public void Marks_choose_the_directions()
    {
        Assert.Equal("""{"Written":1,"Both":2}""", JsonMapper.ToJson(new Marked()));

        Marked read = JsonMapper.ToObject<Marked>(
            """{"Written":10,"Read":20,"Never":30,"ByType":40,"Old":50}""")!;
        // Written keeps 1 and the two ignored fields keep 0, although the text offers values for
        // them. Old takes 50 under its own name because its alias accepts that too.
        Assert.Equal((1, 20, 0, 0, 50), (read.Written, read.Read, read.Never, read.ByType, read.Old));
        Assert.Equal(2, JsonMapper.ToObject<Marked>("""{"Both":2}""")!.Old);
    }

    [Fact]
    public void An_alias_that_repeats_a_name_fails_on_every_use()
    {
        // The second round shows that a failed first use leaves nothing behind that would let the
        // same type through later.
        for (var i = 0; i < 2; i++)
        {
            Assert.Contains("must be different from the field", Fault<SameAlias>());
            Assert.Contains("already contains the field or alias name 'b'", Fault<RepeatedAlias>());
        }

        static string Fault<T>()
            where T : new() => Assert.Throws<JsonException>(() => JsonMapper.ToJson(new T())).Message;
    }

    [Fact]
    public void Depth_is_limited_when_writing()
    {
        // Wraps the number 1 in as many lists as asked, so Nested(100) is 100 arrays deep, the
        // deepest that can be written.
        object Nested(int depth) => depth == 0 ? 1 : new List<object> { Nested(depth - 1) };

        JsonMapper.ToObject(JsonMapper.ToJson(Nested(100)));
        Assert.Throws<JsonException>(() => JsonMapper.ToJson(Nested(101)));
    }

    [Fact]
    public void Only_the_first_value_of_a_text_is_read()
    {
        Assert.Null(JsonMapper.ToObject<Item>("null"));
        // Reading stops at the brace that closes the object, so the broken rest is never looked
        // at.
        Assert.Equal(4, JsonMapper.ToObject<Item>("""{"q":4} }{""")!.Quantity);
    }

    [Fact]
    public void Damaged_texts_are_read_or_refused_but_never_hang_or_crash()
    {
        var sample = JsonMapper.ToJson(new Everything { Kinds = [Small.First], Counts = new() { ["a"] = 1 } });
        // The fixed seed repeats the same damage in every run, so a failure can be reproduced.
        var random = new Random(7);
        for (var i = 0; i < 5000; i++)
        {
            var damaged = new StringBuilder(sample);
            for (var change = random.Next(1, 4); change > 0; change--)
            {
                // The bound 21 is the number of characters in the string and has to change with
                // it. One character replaces another, so the length of the text stays the same.
                damaged[random.Next(damaged.Length)] = "{}[]\",:'\\/*0-1.eEtn \u0000"[random.Next(21)];
            }

            Exception? error = Record.Exception(() => JsonMapper.ToObject<Everything>(damaged.ToString()));
            // Any other exception type, such as a null reference, fails the test and shows the
            // text that caused it.
            Assert.True(
                error is null or JsonException or FormatException or OverflowException or ArgumentException,
                $"{error} for {damaged}");
        }
    }

    public sealed class Item
    {
        [JsonAlias("i")]
        public string Id = "none";

        [JsonAlias("q")]
        public int Quantity { get; set; } = 1;
    }

    public sealed class Everything
    {
        public const int Version = 3;

        /// <summary>
        /// A private field is left out unless it carries this attribute.
        /// </summary>
        [JsonInclude]
        private int hidden = 7;

        /// <summary>
        /// Starts at 1 so that reading null has to overwrite something.
        /// </summary>
        public long? Maybe { get; set; } = 1;

        public float Single { get; set; }

        public decimal Price { get; set; }

        public DateTime Date { get; set; }

        public List<Small> Kinds { get; set; } = [];

        public Dictionary<string, int> Counts { get; set; } = [];

        public int[][] Grid { get; set; } = [];

        public int HiddenCopy() => hidden;
    }

    /// <summary>
    /// Excludes ByType in both directions from the class, without a mark on the field itself.
    /// </summary>
    [JsonIgnoreMember(nameof(ByType))]
    public sealed class Marked
    {
        [JsonIgnore(JsonIgnoreWhen.Deserializing)]
        public int Written = 1;

        [JsonIgnore(JsonIgnoreWhen.Serializing)]
        public int Read;

        [JsonIgnore]
        public int Never;

        public int ByType;

        [JsonAlias("Both", acceptOriginalName: true)]
        public int Old = 2;
    }

    public sealed class SameAlias
    {
        [JsonAlias("a")]
        public int a;
    }

    public sealed class RepeatedAlias
    {
        /// <summary>
        /// Collides with the name of the other field, not with its own as in SameAlias.
        /// </summary>
        [JsonAlias("b")]
        public int a;

        public int b;
    }
}
