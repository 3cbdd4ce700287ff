using System.Text;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Studio;

/// <summary>The process that is killed: the whole game without its window, in the hands of somebody who presses anything while services fail.</summary>
internal sealed class StressPlayer : IStage
{
    public const string Command = "stress-player";

    /// <summary>Lets all services work and the game collect what the player is owed, in place of playing.</summary>
    public const string Settle = "settle";

    /// <summary>Goes straight into a race, and gives it up or reaches its line.</summary>
    public const string GoRacing = "race";

    /// <summary>What the player has, wherever it is kept: blocks of the saved game, and preferences of the device.</summary>
    private static readonly string[] Blocks =
        ["player", "playerinv", "PlayerCars", "RM", "totalraces", "LB", "DailyT", "DailyR", "VEVAROZIREDIZ", "Events", "Versus", "MonsterTruckTierBought", "iaporders", "boss_differences"];

    private static readonly string[] Numbers =
        ["NEW_LOCAL_FUEL_VAL", "TapjoyBalance", "RewardAvailableKey", "MinigameCharges", "ad_mechanic_used", "ad_double_count"];

    private string state = "";
    private bool hasSeenMenu;
    private Race? settledRace;

    public static int Run(string folder, int round, string purpose)
    {
        var chance = new Random(round);
        Log.SetSink(line => Console.Write(line.Level == LogLevel.Error && line.Text.Contains("Exception", StringComparison.Ordinal)
            ? $"{StressReport.Fault} {line.Text.ReplaceLineEndings(" ")}\n"
            : ""));
        WindowlessGame.Start(folder, new DateTime(2026, 5, 4, 12, 0, 0).AddHours(round));
        Console.WriteLine($"{StressReport.Found} {Describe()} {GameEngine.Preferences.Recovery}");
        if (!SaveManager.Instance.HasValue("player"))
        {
            SamplePlayer.Create();
            AgeTagManager.SetAge(30);
        }

        var player = new StressPlayer();
        var robot = new Robot(player);
        GameEngine.Scenes.Load(SceneNames.Loader);
        robot.WaitUntil("the menu is open", () => player.hasSeenMenu, atMost: 120);
        if (purpose == Settle)
        {
            robot.Wait(20);
            var open = Hosted.Store.QueryInventory();
            robot.WaitUntil("the store answers", () => open.IsDone);
            Console.WriteLine($"{StressReport.Owed} {open.Value.Count}");
        }
        else if (purpose == GoRacing)
        {
            GoRace(robot, chance);
        }

        var fiddler = new Fiddler(robot, chance);
        while (purpose != Settle && !GameEngine.QuitRequested)
        {
            Disturb(chance);
            fiddler.Press();
        }

        GameEngine.Quit();
        return 0;
    }

    public void Frame()
    {
        GameEngine.Frame(Robot.FrameTime);
        if (!hasSeenMenu && IMenu.Current.IsOpen)
        {
            hasSeenMenu = true;
            Console.WriteLine(StressReport.Menu);
        }

        var now = Describe();
        if (Race.current is { isApplied: true } race && race != settledRace)
        {
            settledRace = race;
            state = now;
            Console.WriteLine($"{StressReport.Settled} {now}");
        }
        else if (now != state)
        {
            state = now;
            Console.WriteLine($"{StressReport.Stood} {state}");
        }
    }

    public void TakePicture(string name)
    {
    }

    private static void GoRace(Robot robot, Random chance)
    {
        PlayerData.RefillFuel();
        var tier = RaceManager.Instance.GetTierData(1);
        RaceData[] races =
        [
            tier.zoneRaceGroup.GetCurrentRace(),
            tier.influenceRaceGroup.GetCurrentRace(),
            tier.bossRaceGroup.GetCurrentRace(),
            DailyManager.Instance.GetCurrentRace(),
        ];
        var race = races[chance.Next(races.Length)];
        Race.SetNew(race, CarManager.Instance.CurrentPlayerCar!.GetParams(withSubParts: true, isBoss: false));
        RaceLoader.LoadMap();
        RaceControl? control = null;
        robot.WaitUntil("the race stands ready", () =>
        {
            if (RaceLoader.instance is BossRaceLoader { isLoaded: true } boss)
            {
                robot.Press(boss.raceButton);
            }

            control = SceneObject.FindFirst<RaceControl>();
            return control?.CanPause() == true;
        });
        if (chance.Next(3) == 0)
        {
            control!.ForceRaceWon();
            return;
        }

        robot.Hold(Key.Escape);
        var window = SceneObject.FindFirst<RacePauseWindow>()!;
        robot.Press(window.QuitAction);
        robot.Press(window.ConfirmQuitAction);
    }

    private static string Describe()
    {
        var saved = SaveManager.Instance;
        return string.Join(',', Blocks.Select(block => $"{block}={Shorten(saved.HasValue(block) ? saved.GetString(block)! : "")}")
            .Concat(Numbers.Select(number => $"{number}={GameEngine.Preferences.GetInt(number, -1)}")));

        static string Shorten(string text) => PackageCache.Hash(Encoding.UTF8.GetBytes(text))[..12];
    }

    /// <summary>Now and then lets a service work in another way.</summary>
    private static void Disturb(Random chance)
    {
        if (chance.Next(4) == 0)
        {
            var services = Hosted.StandIns.All;
            var control = services[chance.Next(services.Count)].Control;
            control.Mode = (ServiceMode)chance.Next(3);
            control.IsOffline = chance.Next(4) == 0;
            control.Delay = chance.Next(3) * chance.NextDouble() * 5;
        }

        GameEngine.Network.IsConnected = chance.Next(20) > 0;
    }
}
