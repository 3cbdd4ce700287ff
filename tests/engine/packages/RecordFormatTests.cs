/*
 * Checks that RecordTypes turns object graphs into bytes and back without loss, and refuses bytes
 * it can't make sense of. Write takes the object, while Read takes the bytes and the name of the
 * expected type, with nested classes joined by dots. The private types below are sample data
 * chosen for awkward cases: cycles, nulls, shared references, negative enum values and
 * constructor-set properties. RecordFormatException is the one failure a reader may show; another
 * exception fails the tests.
 */
namespace VortaRun.Engine.Tests;

public sealed class RecordFormatTests
{
    private static readonly RecordTypes Types = new(typeof(Tree));

    private enum Kind
    {
        /// <summary>
        /// A negative value and one too large for a single byte, so that a format keeping enums in
        /// an unsigned byte would fail.
        /// </summary>
        Oak = -3,
        Elm = 400,
    }

    [Fact]
    public void All_fields_come_back_and_shared_records_stay_shared()
    {
        var leaf = new Leaf { Name = "λ", Size = long.MinValue };
        var tree = new Tree(7)
        {
            Kind = Kind.Oak,
            Leaves = [leaf, null, leaf],
            Heights = { [Kind.Elm] = 0.1 },
            Age = null,
            Place = new Place(1.5f, "x"),
        };
        // The tree points at itself, so a writer that followed references without remembering them
        // would not come to an end.
        tree.Neighbour = tree;

        var read = (Tree)Types.Read("RecordFormatTests.Tree", Types.Write(tree));
        Assert.Equal((7, Kind.Oak, null), (read.Rings, read.Kind, read.Age));
        Assert.Same(read, read.Neighbour);
        Assert.Same(read.Leaves[0], read.Leaves[2]);
        Assert.Null(read.Leaves[1]);
        Assert.Equal(("λ", long.MinValue), (read.Leaves[0]!.Name, read.Leaves[0]!.Size));
        Assert.Equal(0.1, read.Heights[Kind.Elm]);
        Assert.Equal(tree.Place, read.Place);
        Assert.Null(read.Notes);
    }

    /// <summary>Whatever happens to the bytes, they are read or refused; the checksum is made to fit, so that it cannot hide a crash.</summary>
    [Fact]
    public void Damaged_records_are_read_or_refused()
    {
        const int HeadSize = 16;
        var tree = new Tree(3) { Leaves = [new Leaf { Name = "a" }, new Leaf { Name = "b", Size = 300 }], Place = new Place(2, "y") };
        var sample = Types.Write(tree);
        Assert.Throws<RecordFormatException>(() => Types.Read("RecordFormatTests.Tree", sample.Append((byte)0).ToArray()));

        var random = new Random(5);
        for (var i = 0; i < 5000; i++)
        {
            // Up to two bytes are cut from the end, then one byte is overwritten, possibly with
            // the value it had. The fixed seed makes a failing round repeatable.
            var content = sample[HeadSize..(sample.Length - random.Next(3))];
            content[random.Next(content.Length)] = (byte)random.Next(256);
            // The first 8 bytes of the head stay, the next 8 become the start of the SHA-256 of
            // the damaged content, so the damage gets past the checksum to the decoder.
            byte[] bytes = [.. sample[..(HeadSize / 2)], .. System.Security.Cryptography.SHA256.HashData(content)[..(HeadSize / 2)], .. content];
            try
            {
                Assert.IsType<Tree>(Types.Read("RecordFormatTests.Tree", bytes));
            }
            catch (RecordFormatException)
            {
                // Refused.
            }
        }
    }

    /// <summary>Newer content reaches older programs as long as it holds only what they know.</summary>
    [Fact]
    public void Records_with_a_kind_that_only_a_newer_version_knows_are_refused()
    {
        var types = new RecordTypes(typeof(Older.Prize), typeof(Newer.Prize));
        Assert.Equal(Older.Kind.Cash, Read(Newer.Kind.Cash).Kind);
        // Car has the value 1, which the older enum lacks; Cash is 0 in both and passes.
        Assert.Contains("the Kind 1,", Assert.Throws<RecordFormatException>(() => Read(Newer.Kind.Car)).Message);

        Older.Prize Read(Newer.Kind kind) =>
            (Older.Prize)types.Read("RecordFormatTests.Older.Prize", types.Write(new Newer.Prize { Kind = kind }));
    }

    private static class Older
    {
        public enum Kind
        {
            Cash,
        }

        public sealed class Prize
        {
            public Kind Kind = Kind.Cash;
        }
    }

    private static class Newer
    {
        public enum Kind
        {
            Cash,
            Car,
        }

        public sealed class Prize
        {
            public Kind Kind = Kind.Cash;
        }
    }

    private sealed class Tree(int rings)
    {
        public Kind Kind;
        public Leaf?[] Leaves = [];
        public Dictionary<Kind, double> Heights = [];
        /// <summary>
        /// Starts at 5 so that reading null proves null was stored, not merely left out.
        /// </summary>
        public int? Age = 5;
        public Place Place;
        public Tree? Neighbour;
        public List<string>? Notes = null;

        public int Rings { get; } = rings;
    }

    private sealed class Leaf
    {
        public string Name = "";
        public long Size;
    }

    private readonly record struct Place(float X, string Name);
}
