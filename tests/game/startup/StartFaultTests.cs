using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

/// <summary>Whatever the world outside does or has left behind, the player reaches the menu in time.</summary>
public class StartFaultTests : StartupFixture
{
    /// <summary>
    /// Seconds, far beyond each limit below, so the start has to stop waiting by itself.
    /// </summary>
    private const double Never = 1e9;
    /// <summary>
    /// The most seconds granted to a single service in the limits: a silent configuration may take
    /// 2 + 15 + 2 = 19.
    /// </summary>
    private const int LongestAnswer = 15;

    /// <summary>Each fault with the seconds that the whole start may then take.</summary>
    private static readonly Dictionary<string, (Action Prepare, double Limit)> Faults = new()
    {
        ["none"] = (() => { }, 2),
        ["no network"] = (() => GameEngine.Network.IsConnected = false, 2),
        ["network lost on the way"] = (() => GameEngine.Answers.Post(() => GameEngine.Network.IsConnected = false, 0.1), 2),
        ["everything slow"] = (() => ControlAll(control => control.Delay = 1), 15),
        ["everything failing"] = (() => ControlAll(control => control.Mode = ServiceMode.Fail), 2),
        ["everything refusing"] = (() => ControlAll(control => control.Mode = ServiceMode.Refuse), 2),
        ["everything silent"] = (() => ControlAll(control => control.Delay = Never), 25 + 2),
        ["configuration silent"] = (() => StandIns.RemoteConfiguration.Control.Delay = Never, 2 + LongestAnswer + 2),
        ["files silent"] = (() => StandIns.StaticFiles.Control.Delay = Never, 5 + 5 + 2),
        ["games service silent"] = (() => StandIns.Games.Control.Delay = Never, LongestAnswer + 2),
        ["ads silent"] = (() => StandIns.AdNetwork.Control.Delay = Never, 5 + 2),
        ["ad that never appears"] = (() => AdsListener.InterstitialReceivedEvent.Add(() => StandIns.AdNetwork.Control.Delay = Never), 10 + 2),
        ["backend silent"] = (() => StandIns.Backend.Control.Delay = Never, 2),
        ["damaged texts"] = (() => DamagePreferences("{\"a"), 2),
        ["empty objects"] = (() => DamagePreferences("{}"), 2),
        ["numbers too large"] = (() => DamagePreferences("99999999999999999999"), 2),
        ["prices of another shape"] = (() => StandIns.RemoteConfiguration.Published["iap_gold_1"] = """{"iap_sku":{}}""", 2),
        ["nonsense configuration"] = (() => PublishEverywhere("x;;9999999999;-1;1e99"), 2),
    };

    public static TheoryData<string> Names => [.. Faults.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void The_start_ends_in_the_menu(string fault)
    {
        // The entry ad is switched on in each case, so that the start has an ad to deal with when
        // the ad network is the one at fault.
        Publish("ads_config.json", """{"countryGroups":[{"defaultConfig":{"entryEnabled":true}}]}""");
        (Action prepare, var limit) = Faults[fault];
        prepare();

        Assert.InRange(StartGame(), 0, limit);
        Assert.Equal("Menu", GameEngine.Scenes.ActiveName);
        Assert.True(Global.Initialized);
        Assert.False(MenuControl.InputSuppressedByLoader);
        Assert.False(SaveManager.SuppressSaves);
        // Failing services may log errors of their own, but the start chain may not, and no line
        // may hold a stack trace of the game's code.
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("[Global] ") && line.Level == LogLevel.Error);
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("   at VortaRun"));

        // Saves what the faulty start has left and starts again. Restart sets the services right,
        // so more than 2 seconds would mean that the fault has done lasting harm.
        SaveManager.Instance.ForceSave();
        Restart();
        Assert.InRange(StartGame(), 0, 2);
    }

    private static void ControlAll(Action<ServiceControl> set)
    {
        foreach (StandIn service in StandIns.All)
        {
            set(service.Control);
        }
    }

    /// <summary>
    /// Puts the same text under keys of different kinds. Twenty nines, for example, exceed even a
    /// 64-bit integer.
    /// </summary>
    private static void DamagePreferences(string text)
    {
        string[] keys =
        [
            "Main", "PREFS_DATE", "CloudMet", "CloudSent", "DTS", "DTSZone", "Notifs", "GameConfig", "CloudOwner", "remote_app_ver",
            "downoaded_conent_name", "FFT", "VersusKillswitch", "SessionCount",
        ];
        foreach (var key in keys)
        {
            GameEngine.Preferences.SetText(key, text);
        }
    }

    private static void PublishEverywhere(string value)
    {
        foreach (var key in Hosted.RemoteConfiguration.Keys.Concat(RemoteConfig.Instance.GetDefaults().Keys))
        {
            StandIns.RemoteConfiguration.Published[key] = value;
        }

        // Set after the loop, which would overwrite them if their keys were among those it goes
        // through.
        StandIns.RemoteConfiguration.Published["age_tagging_controller"] = "1";
        StandIns.RemoteConfiguration.Published["iap_gold1"] = value;
    }
}
