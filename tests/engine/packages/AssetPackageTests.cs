/*
 * Checks how records are packed into asset packages and how packages are fetched, verified by hash
 * and cached. Publish writes a package into the folder that a simulated web site serves, and Fetch
 * requests it and runs one web frame, which completes the request. CountingSite stands between
 * client and folder, so its count tells whether an answer came from the web or from the cache. The
 * cache lies in the same temporary folder, where tests can reach in and damage it.
 */
namespace VortaRun.Engine.Tests;

public sealed class AssetPackageTests : IDisposable
{
    private const string Folder = "https://standin.invalid/";

    /// <summary>
    /// Only these types may be written. HiddenPrize is left out on purpose, to be refused.
    /// </summary>
    private static readonly RecordTypes Types = new([typeof(Table), typeof(Prize), typeof(CarPrize)]);

    private readonly WebFixture web = new();
    private readonly CountingSite site;
    private readonly AssetPackages packages;

    public AssetPackageTests()
    {
        site = new CountingSite(new FolderSite(web.Folder, web.Clock));
        web.Client.Serve(WebAddress.StandInHost, site);
        packages = new AssetPackages(web.Client, web.Answers, new PackageCache(Path.Combine(web.Folder, "cache")), Types);
    }

    private enum Part
    {
        /// <summary>
        /// A value other than 0 means that a key read back as a mere default would not find its
        /// entry.
        /// </summary>
        Engine = 3,
    }

    public void Dispose() => web.Dispose();

    [Fact]
    public void Records_come_back_with_derived_types_maps_and_empty_slots()
    {
        var bytes = AssetPackage.Write(new Dictionary<string, object> { ["a"] = Sample() }, Types);
        // Equal records must give equal bytes, since packages are known by the hash of their
        // content.
        Assert.Equal(bytes, AssetPackage.Write(new Dictionary<string, object> { ["a"] = Sample() }, Types));

        var package = AssetPackage.Read(bytes, Types)!;
        Assert.Equal(["a"], package.AssetNames);
        var table = package.Load<Table>("a")!;
        package.Unload();
        // The package was unloaded just before, so the loaded records have to stand on their own.
        Assert.Equal(7, Assert.IsType<CarPrize>(table.Prizes[0]).Car);
        Assert.Null(table.Prizes[1]);
        Assert.Equal(typeof(Prize), table.Prizes[2]!.GetType());
        Assert.Equal(2.5f, table.Parts[Part.Engine]);
        // Scratch was 5 when written. It is marked as not serialized and comes back as its
        // default.
        Assert.Equal(0, table.Scratch);
        // A wrong type asked for and a package cut short both give null instead of an exception.
        Assert.Null(AssetPackage.Read(bytes, Types)!.Load<PackageManifest>("a"));
        Assert.Null(AssetPackage.Read(bytes[..^30], Types));
    }

    [Fact]
    public void Only_listed_types_are_written()
    {
        Assert.Throws<NotSupportedException>(() =>
            AssetPackage.Write(new Dictionary<string, object> { ["a"] = new Uri("http://a") }, Types));
        var hidden = Sample();
        // The slot is declared as Prize, which is listed, but what counts is the type of the
        // object in it.
        hidden.Prizes[0] = new HiddenPrize();
        Assert.ThrowsAny<Exception>(() => AssetPackage.Write(new Dictionary<string, object> { ["a"] = hidden }, Types));
    }

    [Fact]
    public void A_known_hash_is_fetched_once_and_other_bytes_are_never_kept()
    {
        var bytes = Publish("content/x_1.a");
        var hash = PackageCache.Hash(bytes);

        Assert.NotNull(Fetch("content/x_1.a", hash).Package!.Load<Table>("a"));
        // The cache goes by the last part of the name, without the content folder.
        Assert.Equal([hash], packages.CachedHashes("x_1.a"));
        Assert.NotNull(Fetch("content/x_1.a", hash).Package);
        Assert.Equal(1, site.Calls);
        // Without a hash there is nothing to compare a cached copy with, so the site is asked
        // again.
        Fetch("content/x_1.a", null);
        Assert.Equal(2, site.Calls);

        File.AppendAllText(Path.Combine(web.Folder, "content", "x_1.a"), "!");
        // Without this the cached copy would answer for the hash and the changed file would not be
        // noticed.
        packages.Forget("x_1.a", hash);
        Assert.Equal("Content does not match its hash", Fetch("content/x_1.a", hash).Error);
        Assert.Empty(packages.CachedHashes("x_1.a"));
    }

    /// <summary>A folder in the file's place stands for one that a virus scanner holds open.</summary>
    [Fact]
    public void A_copy_that_cannot_be_removed_stays_without_harm()
    {
        var folder = Directory.CreateTempSubdirectory("vorta-packages-").FullName;
        var hash = PackageCache.Hash([1]);
        var cache = new PackageCache(folder);
        cache.Store("cars", hash, [1]);
        var file = Assert.Single(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
        File.Delete(file);
        Directory.CreateDirectory(file);

        // Must not throw although the entry cannot be deleted, and reading it afterwards must
        // count as a miss.
        cache.Remove("cars", hash);
        Assert.Null(cache.Read("cars", hash));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_damaged_copy_is_fetched_again()
    {
        var hash = PackageCache.Hash(Publish("y"));
        Fetch("y", hash);
        // The cached copy is checked against its hash when it is used, so the damage leads to a
        // second call and not to an error.
        File.WriteAllText(Directory.GetFiles(Path.Combine(web.Folder, "cache", "y")).Single(), "damaged");
        Assert.NotNull(Fetch("y", hash).Package);
        Assert.Equal(2, site.Calls);
    }

    [Theory]
    [InlineData(Folder, "content/../x")]
    [InlineData(Folder, "other/x")]
    [InlineData(Folder, "..")]
    [InlineData(Folder, "content/")]
    [InlineData(Folder, "x?y")]
    [InlineData("http://a.example/", "x")]
    [InlineData("", "x")]
    public void Names_and_addresses_from_outside_are_checked(string folder, string name)
    {
        // A refusal comes like any other answer, one frame later and through Error, so callers
        // need no second way to handle it. The site is not called at all.
        var request = packages.Request(folder, name);
        Assert.False(request.IsDone);
        web.Frame();
        Assert.EndsWith("refused", request.Error);
        Assert.Empty(packages.CachedHashes(name));
        Assert.Equal(0, site.Calls);
    }

    private static Table Sample() => new()
    {
        Prizes = [new CarPrize { Amount = 1, Car = 7 }, null, new Prize { Amount = 2 }],
        Parts = { [Part.Engine] = 2.5f },
        Scratch = 5,
    };

    /// <summary>
    /// Each name gets the same sample, so the bytes and their hash are the same wherever it is
    /// published.
    /// </summary>
    private byte[] Publish(string name)
    {
        var bytes = AssetPackage.Write(new Dictionary<string, object> { ["a"] = Sample() }, Types);
        var path = Path.Combine(web.Folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        return bytes;
    }

    private PackageRequest Fetch(string name, string? hash)
    {
        var request = packages.Request(Folder, name, hash);
        // Holds for cached packages too: callers can rely on a request not being done before a
        // frame has passed.
        Assert.False(request.IsDone);
        web.Frame();
        Assert.True(request.IsDone);
        return request;
    }

    private sealed class CountingSite(IWebSite site) : IWebSite
    {
        public int Calls { get; private set; }

        public WebReply Answer(WebCall call)
        {
            Calls++;
            return site.Answer(call);
        }
    }

    private sealed class Table
    {
        public Prize?[] Prizes = [];

        public Dictionary<Part, float> Parts = [];

        [NonSerialized]
        public int Scratch;
    }

    private class Prize
    {
        public int Amount;
    }

    private sealed class CarPrize : Prize
    {
        public int Car;
    }

    private sealed class HiddenPrize : Prize;
}
