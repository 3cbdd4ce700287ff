using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Tests;

public class ContentPackageTests : StartupFixture
{
    /// <summary>
    /// The number has to be that of the version which the game accepts: the same package under
    /// "gamedata_140_x" counts as one for another version.
    /// </summary>
    private const string Name = "gamedata_141_x";
    /// <summary>
    /// Has to equal the reward in the content that the fixture builds in, and to differ from
    /// PublishedLogin, or no test could tell the two contents apart.
    /// </summary>
    private const int BuiltInLogin = 50;
    private const int PublishedLogin = 77;

    /// <summary>
    /// The record lies inside the package under Name, so these bytes are a sound package only when
    /// they are published under that name too.
    /// </summary>
    private static readonly byte[] Sound = Pack(Name, new GameData { facebookLoginReward = PublishedLogin });

    /// <summary>Each way in which a published package can be unfit, with the name under which it is wanted.</summary>
    private static readonly Dictionary<string, (string Wanted, Action<ContentPackageTests> Publish)> Unfit = new()
    {
        ["its hash is another"] = (Name, test => test.PublishPackage(Name, Sound, PackageCache.Hash([1]))),
        ["it has no hash"] = (Name, test => test.PublishPackage(Name, Sound, null!)),
        ["a path is in its name"] = ("gamedata_141/../x", test => test.PublishPackage("gamedata_141/../x", Sound)),
        ["it is for another version"] = ("gamedata_140_x", test => test.PublishPackage("gamedata_140_x", Sound)),
        ["it holds another record"] = (Name, test => test.PublishPackage(Name, Pack(Name, new PopupIAP()))),
        ["it holds a foreign type"] = (Name, test => test.PublishPackage(Name, AssetPackage.Write(
            new Dictionary<string, object> { [Name] = new Intruder() }, new RecordTypes(typeof(Intruder))))),
        ["it asks for an unknown picture"] = (Name, test => test.PublishPackage(Name, Pack(Name, new GameData
        {
            facebookLoginReward = PublishedLogin,
            decals = [new DecalData { textureName = "stripe_of_next_year" }],
        }))),
        ["it holds an unknown kind of task"] = (Name, test => test.PublishPackage(Name, Pack(Name, new GameData
        {
            facebookLoginReward = PublishedLogin,
            dailyTasks = [new DailyTaskData { type = (DailyTaskType)99 }],
        }))),
        ["it is too large"] = (Name, test => test.PublishPackage(Name, new byte[(64 << 20) + 1])),
        ["it is damaged"] = (Name, test => test.PublishPackage(Name, Sound[..^100])),
        ["it is not listed"] = (Name, test => test.PublishPackage("gamedata_141_y", Sound)),
        ["the list is damaged"] = (Name, test => test.Publish("packages/main", "{}")),
        ["the server is silent"] = (Name, test =>
        {
            // The package is sound and listed, so nothing but the delay can keep it from being
            // used.
            test.PublishPackage(Name, Sound);
            StandIns.StaticFiles.Control.Delay = 1e9;
        }
        ),
    };

    /// <summary>
    /// Only the keys go to xUnit, which can serialize strings but not delegates; the test looks up
    /// the rest of the case by its key.
    /// </summary>
    public static TheoryData<string> Reasons => [.. Unfit.Keys];

    /// <summary>
    /// Looks up GameData.instance at each read, so after a restart it shows the content of the
    /// latest start.
    /// </summary>
    private static int LoginReward => GameData.instance.facebookLoginReward;

    /// <summary>
    /// Each reason must end in the same way: the start goes on without the package, within 15
    /// seconds, and the reward is 50. A silent server is the case that needs the time limit, since
    /// its answer would take 1e9 seconds.
    /// </summary>
    [Theory]
    [MemberData(nameof(Reasons))]
    public void An_unfit_package_leaves_the_built_in_content(string reason)
    {
        (var wanted, Action<ContentPackageTests> publish) = Unfit[reason];
        // Publishing comes before the start because the game looks for the package while it
        // starts. Only the wanted name is announced, which in the case "it is not listed" is
        // another than the published one.
        publish(this);
        StandIns.RemoteConfiguration.Published["content_name"] = wanted;

        Assert.InRange(StartGame(), 0, 15);
        Assert.Equal(BuiltInLogin, LoginReward);
    }

    [Fact]
    public void A_published_package_replaces_the_content_and_serves_offline()
    {
        PublishPackage(Name, Sound);
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();
        Assert.Equal(PublishedLogin, LoginReward);

        // Neither the name nor a connection is there at the second start, so a reward of 77 can
        // come only from the package that the first one stored.
        Restart();
        GameEngine.Network.IsConnected = false;
        StartGame();
        Assert.Equal(PublishedLogin, LoginReward);

        // Exactly one stored package is expected, whose bytes are then overwritten. Being offline,
        // the third start can't fetch it again and has to fall back to the built-in content
        // instead of failing.
        var stored = Assert.Single(Directory.GetFiles(Folders.Cache, "*.package", SearchOption.AllDirectories));
        File.WriteAllText(stored, "damaged");
        Restart();
        GameEngine.Network.IsConnected = false;
        StartGame();
        Assert.Equal(BuiltInLogin, LoginReward);
    }

    [Fact]
    public void Offers_that_only_published_content_knows_are_shown()
    {
        var gate = new PopupIAP();
        gate.Register("new_pack");
        // The gate lies under its own resource path beside a GameData under the package's name.
        // Under Name itself it would make the package unfit, as in the case "it holds another
        // record".
        PublishPackage(Name, AssetPackage.Write(
            new Dictionary<string, object> { [Name] = new GameData(), [PopupIAP.ResourcePath] = gate }, ContentRecords.Types));
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();
        Assert.True(PopupIAP.CanShow("new_pack"));
    }

    [Fact]
    public void Published_content_brings_its_texts()
    {
        // A table is keyed by its file name, and each of its lines holds a key, a tab and the
        // text.
        var texts = new ContentTexts { tables = { ["en.tsv"] = "shop_party\tParty pack" } };
        PublishPackage(Name, AssetPackage.Write(
            new Dictionary<string, object> { [Name] = new GameData(), [ContentTexts.PackageName] = texts }, ContentRecords.Types));
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();
        Assert.Equal("Party pack", LocalizationManager.GetText("shop_party"));
    }

    [Fact]
    public void A_withdrawn_package_is_gone_at_the_next_start()
    {
        PublishPackage(Name, Sound);
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();
        Assert.Equal(PublishedLogin, LoginReward);

        // The package is still on the server and in the cache, but Restart has dropped its name. A
        // start that is online and hears no name has to return to the built-in content.
        Restart();
        StartGame();
        Assert.Equal(BuiltInLogin, LoginReward);
    }

    /// <summary>Some operators delete the package and leave its name among the remote values.</summary>
    [Fact]
    public void A_package_that_the_server_has_lost_is_gone_though_it_is_still_named()
    {
        PublishPackage(Name, Sound);
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();
        Assert.Equal(PublishedLogin, LoginReward);

        // Replaces the manifest with one that lists only the other package, so the name that is
        // still announced leads nowhere.
        PublishPackage("gamedata_141_y", Sound);
        // The online start comes first, as it is the one that can learn of the loss. The offline
        // start after it shows that the stored package is really given up, not just passed over
        // once.
        foreach (var isOnline in new[] { true, false })
        {
            Restart();
            StandIns.RemoteConfiguration.Published["content_name"] = Name;
            GameEngine.Network.IsConnected = isOnline;
            StartGame();
            Assert.Equal(BuiltInLogin, LoginReward);
        }
    }

    /// <summary>
    /// Here the server does list the announced successor, but it can't be had, or its name can't be
    /// learnt. In contrast to a lost package, this must not cost the player the one that is stored.
    /// </summary>
    [Theory]
    [InlineData("damaged")]
    [InlineData("silent")]
    [InlineData("unnamed, as the operators' values are late")]
    [InlineData("unnamed, as the operators' values are unreadable")]
    public void The_last_package_serves_until_its_successor_can_be_had(string trouble)
    {
        const string next = Name + "2";
        var better = Pack(next, new GameData { facebookLoginReward = PublishedLogin + 1 });
        PublishPackage(Name, Sound);
        StandIns.RemoteConfiguration.Published["content_name"] = Name;
        StartGame();

        // The hash is that of the whole package even where the last 100 bytes are cut off, so the
        // damaged download can't match it. The manifest no longer lists the first package, which
        // has to serve all the same.
        PublishPackage(next, trouble == "damaged" ? better[..^100] : better, PackageCache.Hash(better));
        foreach (var isOnline in new[] { true, false })
        {
            // Restart also restores the connection and the normal behaviour of the services, on
            // which the last start of this test relies. Each pass therefore makes its trouble
            // anew, after Restart and before StartGame.
            Restart();
            StandIns.RemoteConfiguration.Published["content_name"] = next;
            StandIns.StaticFiles.Control.Delay = trouble == "silent" ? 1e9 : 0;
            StandIns.RemoteConfiguration.Control.Delay = trouble.EndsWith("late", StringComparison.Ordinal) ? 1e9 : 0;
            StandIns.RemoteConfiguration.Control.Mode =
                trouble.EndsWith("unreadable", StringComparison.Ordinal) ? ServiceMode.Fail : ServiceMode.Succeed;
            GameEngine.Network.IsConnected = isOnline;
            StartGame();
            Assert.Equal(PublishedLogin, LoginReward);
        }

        PublishPackage(next, better);
        Restart();
        StandIns.RemoteConfiguration.Published["content_name"] = next;
        StartGame();
        Assert.Equal(PublishedLogin + 1, LoginReward);
        // The successor takes the place of the old package in the cache; without that, each
        // publication would leave a file behind.
        Assert.Single(Directory.GetFiles(Folders.Cache, "*.package", SearchOption.AllDirectories));
    }

    /// <summary>Each publication has a name of its own, and an updated program brings content that is newer than the last one.</summary>
    [Fact]
    public void The_newest_content_holds()
    {
        // Reward and packing time are both the number of the publication, so passes 1, 2 and 3
        // each have to show their own number although an older package is already stored.
        for (var publication = 1; publication <= 3; publication++)
        {
            var name = $"{Name}{publication}";
            PublishPackage(name, Pack(name, new GameData { facebookLoginReward = publication, packedAt = publication }));
            StandIns.RemoteConfiguration.Published["content_name"] = name;
            StartGame();
            Assert.Equal(publication, LoginReward);
            Restart();
        }

        StandIns.RemoteConfiguration.Published["content_name"] = $"{Name}3";
        // The third package, packed at 3, is still stored and named. Built-in content packed at 4
        // is newer and has to win, as after an update of the program.
        GameEngine.Resources.Register(GameData.BuiltInPath, () => new GameData { facebookLoginReward = BuiltInLogin, packedAt = 4 });
        StartGame();
        Assert.Equal(BuiltInLogin, LoginReward);
    }

    [Fact]
    public void Content_that_was_withdrawn_leaves_at_the_next_start()
    {
        PublishPackage(Name, Sound);
        // Written to a file, the name outlasts Restart, unlike a value in Published. The doubled
        // dollar sign keeps single braces as JSON and fills in only what stands in double ones.
        Publish("remote_configuration.json", $$"""{"content_name":"{{Name}}"}""");
        Restart();
        StartGame();
        Assert.Equal(PublishedLogin, LoginReward);

        Publish("remote_configuration.json", "{}");
        Restart();
        StartGame();
        Assert.Equal(BuiltInLogin, LoginReward);
    }

    /// <summary>
    /// Makes a package of one record, using the types that the game itself accepts. The key is
    /// free, so a test can put any record under any name.
    /// </summary>
    private static byte[] Pack(string name, object record) =>
        AssetPackage.Write(new Dictionary<string, object> { [name] = record }, ContentRecords.Types);

    private void PublishPackage(string name, byte[] content) => PublishPackage(name, content, PackageCache.Hash(content));

    /// <summary>
    /// Each call writes a new manifest with this single entry, so whatever was published before is
    /// no longer listed. Paths in the manifest are relative to "packages/":
    /// "content/gamedata_141_x" stands for "packages/content/gamedata_141_x". The hash is taken as
    /// given, even if it is null or wrong.
    /// </summary>
    private void PublishPackage(string name, byte[] content, string hash)
    {
        var manifest = new PackageManifest { Hashes = { ["content/" + name] = hash } };
        Publish("packages/main", Pack(PackageManifest.AssetName, manifest));
        Publish("packages/content/" + name, content);
    }

    /// <summary>
    /// Only the RecordTypes made for its one case knows this type. ContentRecords.Types does not,
    /// so the game has to refuse a package that holds it.
    /// </summary>
    private sealed class Intruder
    {
        public int number = 1;
    }
}
