/*
 * Feeds LocalizationManager small text tables from memory and checks which text comes out for a
 * language, a set of parameters or a label. A table has one line for each text: id, text and
 * sometimes a size, parted by tabs. The constructor registers the program's own tables, and
 * TakePublished puts others before them. MakeLabel builds a label in a scene, which reads its text
 * again on Refresh.
 */
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Rules.Tests;

public sealed class LocalizationTests : GameFixture
{
    /// <summary>
    /// German and Japanese hold popup_ok alone, so other ids have to fall back to English.
    /// </summary>
    private readonly Texts texts = new()
    {
        ["en.tsv"] = "popup_ok\tOK\npay\tPay {0} for {1}\nprize\t[gold] {0}\nbig\tBig\t1.5\nonly_english\tHello\n",
        ["de.tsv"] = "popup_ok\tGut\n",
        ["ja.tsv"] = "popup_ok\tはい\n",
    };

    public LocalizationTests() => GameLanguages.Register(texts);

    [Theory]
    [InlineData("de-DE", "de", "Gut")]
    [InlineData("ja-JP", "jp", "はい")]
    [InlineData("ru-RU", "en", "OK")]
    [InlineData("nl-NL", "en", "OK")]
    public void The_game_speaks_the_devices_language_or_english(string locale, string id, string ok)
    {
        Hosted.StandIns.Device.Locale = locale;

        Assert.Equal(ok, LocalizationManager.GetText("popup_ok"));
        // Japanese has the id jp although its table is ja.tsv. Russian and Dutch have no table
        // here and end at en.
        Assert.Equal(id, LocalizationManager.CurrentLangId);
        Assert.Equal("Hello", LocalizationManager.GetText("only_english"));
    }

    [Fact]
    public void Published_texts_go_before_the_programs_own_where_these_can_fill_them_in()
    {
        Hosted.StandIns.Device.Locale = "de-DE";
        Assert.Equal("Gut", LocalizationManager.GetText("popup_ok"));

        // The published pay needs a third value and the published prize has an unclosed brace.
        // Neither can be filled in, so the program's own texts are used for both.
        GameLanguages.TakePublished(new Texts
        {
            ["en.tsv"] = "popup_ok\tFine\npay\tPay {0} for {1} and {2}\nprize\t{0\nparty\tParty pack\nnumber\t5",
            ["de.tsv"] = "popup_ok\tBestens\nparty\tPartypaket\t",
        });

        Assert.Equal(
            ["Bestens", "Partypaket", "5", "Pay 1 for 2", "[gold] 7", "Hello"],
            new[]
            {
                LocalizationManager.GetText("popup_ok"),
                LocalizationManager.GetText("party"),
                LocalizationManager.GetText("number"),
                LocalizationManager.GetText("pay", "1", "2"),
                LocalizationManager.GetText("prize", "7"),
                LocalizationManager.GetText("only_english"),
            });
    }

    [Fact]
    public void Forced_english_is_remembered_and_shows_at_the_next_refresh()
    {
        Hosted.StandIns.Device.Locale = "de-DE";
        var label = MakeLabel("popup_ok");
        Assert.Equal("Gut", label.text);

        LocalizationManager.ForceEnglish = true;
        // Setting the flag doesn't touch a label already shown. Only its next Refresh turns "Gut"
        // into "OK".
        Assert.Equal("Gut", label.text);
        label.Refresh();
        Assert.Equal("OK", label.text);

        Restart();
        GameLanguages.Register(texts);
        Hosted.StandIns.Device.Locale = "de-DE";
        // The device is German again, so "OK" can come only from the flag remembered across the
        // restart.
        Assert.Equal("OK", LocalizationManager.GetText("popup_ok"));
    }

    [Theory]
    [InlineData("nothing", new string[0], "#ARGH")]
    [InlineData("pay", new[] { "5" }, "#FOARGH")]
    [InlineData("pay", new[] { "5", "fuel" }, "Pay 5 for fuel")]
    [InlineData("pay", new string[0], "Pay {0} for {1}")]
    [InlineData("prize", new[] { "5" }, "<sprite=1> 5")]
    public void Labels_show_their_text_or_what_is_wrong_with_it(string id, string[] parameters, string shown)
    {
        var label = MakeLabel("popup_ok");

        // One value for the two places of pay is an error, while no values at all leave the text
        // unformatted with its braces.
        label.Refresh(id, parameters);

        Assert.Equal(shown, label.text);
        // A warning that names the label is expected in just those rows whose text starts with
        // '#'.
        Assert.Equal(shown[0] == '#', HasLogged(LogLevel.Warning, "/label"));
    }

    [Fact]
    public void A_given_text_stays_until_a_text_id_is_set()
    {
        var label = MakeLabel("popup_ok");
        label.RefreshExplicit("Mia [cash]");
        // A Refresh without an id keeps the given text, in which [cash] has become a sprite.
        label.Refresh();
        Assert.Equal("Mia <sprite=2>", label.text);

        label.Refresh("popup_ok");
        Assert.Equal("OK", label.text);
    }

    [Fact]
    public void A_text_may_bring_its_own_size()
    {
        var rich = MakeLabel("big");
        // The third column of big is 1.5, and 40 × 1.5 = 60. The next text has no size and returns
        // to 40, so the factor doesn't stick.
        Assert.Equal(60, rich.display.Style.Size);
        rich.Refresh("popup_ok");
        Assert.Equal(40, rich.display.Style.Size);

        var plain = new SceneObject("plain").AddComponent(new TMLocalizedLabel { localizationId = "big" });
        Frames(1);
        // This kind of label has no text style to change and is scaled through its transform
        // instead.
        Assert.Equal(new System.Numerics.Vector3(1.5f, 1.5f, 0), plain.Transform.LocalScale);
    }

    [Fact]
    public void A_name_too_long_for_its_room_ends_in_an_ellipsis()
    {
        var label = MakeLabel("popup_ok");
        label.display.Style = label.display.Style with { Width = 200, Fit = TextFit.Ellipsis };
        label.RefreshExplicit("Maximiliana von der Hohen Strasse");

        var line = Assert.Single(label.display.Layout.Lines);
        Assert.True(line.Width <= 200);
    }

    [Fact]
    public void A_countdown_stands_at_zero_and_tells_each_second()
    {
        var finished = 0;
        LocalizedTimerDisplay.OnFinished.Add(() => finished++);
        var label = MakeLabel("prize");
        var timer = label.Object.AddComponent(new LocalizedTimerDisplay { display = label });

        timer.Set(3);
        // Setting 3 shows 0:02 at once, so the display reaches 0:00 after two seconds, before the
        // countdown has finished.
        Assert.Equal("<sprite=1> 0:02", label.text);
        Seconds(2);
        Assert.Equal(("<sprite=1> 0:00", 0), (label.text, finished));
        Seconds(2);
        // The event comes again with each second after the end, two by now, while the text stays
        // at zero.
        Assert.Equal(("<sprite=1> 0:00", 2), (label.text, finished));
    }

    private static TMProLocalizedLabel MakeLabel(string id)
    {
        var item = new SceneObject("label");
        // The renderer is added before the label that writes to it, and its size of 40 is what the
        // size test multiplies.
        item.AddComponent<TextRenderer>().Style = new TextStyle(40);
        var label = item.AddComponent(new TMProLocalizedLabel { localizationId = id });
        Frames(1);
        return label;
    }

    private sealed class Texts : Dictionary<string, string>, ITextSource
    {
        /// <summary>
        /// Gives null for a language without a table instead of throwing.
        /// </summary>
        public string? Read(string rawFileName) => this.GetValueOrDefault(rawFileName);
    }
}
