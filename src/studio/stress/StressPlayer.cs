using System.Text;
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Studio;

/// <summary>The process that is killed: the whole game without its window, in the hands of somebody who presses anything while services fail.</summary>
internal sealed class StressPlayer : IStage
{
    public const string Command = "stress-player";

    /// <summary>How often something is pressed in a round that ends by itself.</summary>
    private const int Presses = 25;

    private const string OrdersBlock = "iaporders";

    /// <summary>What the player has, wherever it is kept: blocks of the saved game, and preferences of the device.</summary>
    private static readonly string[] Blocks =
        ["player", "playerinv", "PlayerCars", "RM", "totalraces", "LB", "DailyT", "DailyR", "VEVAROZIREDIZ", "Events", "Versus", "MonsterTruckTierBought", OrdersBlock, "boss_differences"];

    private static readonly string[] Numbers =
        ["NEW_LOCAL_FUEL_VAL", "TapjoyBalance", "RewardAvailableKey", "MinigameCharges", "ad_mechanic_used", "ad_double_count"];

    private SaveManager? manager;
    private DiskTrouble? disk;
    private string state = "";
    private string? orders;
    private bool hasSeenMenu;
    private Race? settledRace;

    /// <summary>The true date at the start of a round.</summary>
    public static DateTime GetDate(int number) => new DateTime(2026, 5, 4, 12, 0, 0).AddHours(number);

    public static int Run(string folder, int number, StressRound round)
    {
        var chance = new Random(HashCode.Combine(folder, number));
        Log.SetSink(line => Report(line, round));
        var published = Path.Combine(folder, "published");
        if (round == StressRound.DamagedPublished)
        {
            new Damage(chance).DamagePublished(published);
        }
        var dateError = round == StressRound.WrongDate ? Disturber.PickDateError(chance) : TimeSpan.Zero;
        var start = () =>
            WindowlessGame.Start(folder, GetDate(number) + dateError, published: round == StressRound.DamagedPublished ? published : null);
        start();
        var player = new StressPlayer();
        Console.WriteLine($"{StressReport.Found} {player.Describe()} {GameEngine.Preferences.Recovery}");
        if (ReadSaved().Count == 0)
        {
            CreatePlayer();
            start();
            Console.WriteLine($"{StressReport.Stood} {player.Describe()}");
        }

        GameEngine.Preferences.Writing.Add(player.NoteOrders);
        player.disk = DiskTrouble.Begin(folder, chance, round);
        var robot = new Robot(player);
        try
        {
            player.Play(robot, chance, round, number);
        }
        catch (ScenarioException exception)
        {
            Console.WriteLine($"{StressReport.Fault} {exception.Message.ReplaceLineEndings(" ")}");
        }
        DiskTrouble.End();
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
        var hasPowerFailed = disk?.HasPowerFailed == true;
        if (Race.current is { isApplied: true } race && race != settledRace && !GameEngine.Preferences.IsRefused && !hasPowerFailed)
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
        if (hasPowerFailed)
        {
            disk!.Die();
        }
    }

    public void TakePicture(string name)
    {
    }

    private void Play(Robot robot, Random chance, StressRound round, int number)
    {
        var disturber = new Disturber(robot, chance, GetDate(number));
        var wayHome = new WayHome(robot);
        GameEngine.Scenes.Load(SceneNames.Loader);
        robot.WaitUntil(
            "the menu is open",
            () =>
            {
                // A start that asks the player waits for the answer.
                if (Hosted.Games.IsWaitingForPlayer)
                {
                    robot.Press("Not now");
                }
                return hasSeenMenu;
            },
            atMost: 120);
        if (round == StressRound.Settle)
        {
            robot.Wait(20);
            var open = Hosted.Store.QueryInventory();
            robot.WaitUntil("the store answers", () => open.IsDone);
            Console.WriteLine($"{StressReport.Owed} {open.Value.Count}");
        }
        else if (round == StressRound.KillAfterRace)
        {
            GoRace(robot, chance);
        }

        wayHome.Go();
        if (round != StressRound.WrongDate)
        {
            ReportBelongings(number);
        }
        var fiddler = new Fiddler(robot, chance);
        for (var presses = 0; IsGoingOn(round, presses) && !GameEngine.QuitRequested; presses++)
        {
            if (round == StressRound.Disturbances)
            {
                disturber.Disturb();
            }
            else
            {
                disturber.DisturbServices();
            }
            fiddler.Press();
        }

        if (!GameEngine.QuitRequested)
        {
            DiskTrouble.End();
            disturber.PutRight();
            wayHome.Go();
            ReportBelongings(number);
        }
    }

    /// <summary>Whoever is to be killed plays until then.</summary>
    private static bool IsGoingOn(StressRound round, int presses) => round switch
    {
        StressRound.Settle => false,
        StressRound.Kill or StressRound.KillAfterRace or StressRound.KillWhileWriting => true,
        _ => presses < Presses,
    };

    /// <summary>Tells what the player has, once that is on the disk for good. A game that began under a wrong date doubts the right one for a day.</summary>
    private void ReportBelongings(int number)
    {
        var isDateRight = (GameEngine.Clock.UtcNow - GetDate(number)).Duration() < TimeSpan.FromDays(1);
        if (isDateRight && GameEngine.Preferences.Flush() && disk?.HasPowerFailed != true)
        {
            Console.WriteLine($"{StressReport.Home} {JsonSerializer.Serialize(Belonging.FindAll())}");
        }
    }

    /// <summary>Tells of errors. The log has to say, though, that a service has failed or a picture is missing, and which published file is damaged.</summary>
    private static void Report(LogLine line, StressRound round)
    {
        if (line.Level == LogLevel.Error
            && !line.Text.StartsWith("[VersusAvatarStore]", StringComparison.Ordinal)
            && !line.Text.Contains(DiskTrouble.Mark, StringComparison.Ordinal)
            && !line.Text.Contains(Disturber.FailureText, StringComparison.Ordinal)
            && (round != StressRound.DamagedPublished || line.Text.Contains("Exception", StringComparison.Ordinal)))
        {
            Console.WriteLine($"{StressReport.Fault} {line.Text.ReplaceLineEndings(" ")}");
        }
    }

    private static void GoRace(Robot robot, Random chance)
    {
        PlayerData.RefillFuel();
        var tier = RaceManager.Instance.GetTierData(1);
        var events = GameEventsManager.Instance;
        events.RefreshConfig();
        events.RefreshData();
        robot.WaitUntil("the live events are there", () => !events.IsRefreshingData);
        events.StartAllCurrentEvents();
        RaceData[] races =
        [
            .. events.GetActiveEvents().Select(held => held.GetCurrentRace(held.GetDefaultRaceSetId())).OfType<RaceData>(),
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
        }
    }

    /// <summary>Goods are on the disk before the store hears of them, so a purchase may be found that has come within a frame.</summary>
    private void NoteOrders()
    {
        if (manager?.HasValue(OrdersBlock) == true && manager.GetString(OrdersBlock) is var now && now != orders)
        {
            orders = now;
            Console.WriteLine($"{StressReport.Stood} {Describe()}");
        }
    }

    /// <summary>Makes one state of the game comparable with another.</summary>
    private string Describe()
    {
        // Whoever asked for the manager before the game has made it would make a second one.
        manager ??= SceneObject.FindFirst<SaveManager>();
        var stored = manager == null ? ReadSaved() : [];
        return string.Join(',', Blocks.Select(block => $"{block}={Shorten(Read(block))}")
            .Concat(Numbers.Select(number => $"{number}={GameEngine.Preferences.GetInt(number, -1)}")));

        string Read(string block) =>
            manager == null ? stored.GetValueOrDefault(block) ?? "" : manager.HasValue(block) ? manager.GetString(block)! : "";

        static string Shorten(string text) => PackageCache.Hash(Encoding.UTF8.GetBytes(text))[..12];
    }

    private static Dictionary<string, string?> ReadSaved() =>
        JsonMapper.ToObject<Dictionary<string, string?>>(GameEngine.Preferences.GetText(SaveManager.PrefsKey, "{}")) ?? [];

    /// <summary>Saves a game in which there is something to lose.</summary>
    private static void CreatePlayer()
    {
        SamplePlayer.Create();
        RaceManager.Instance.Save();
        PlayerOffers.SetIapRetStats(new IapRetStat { boughtOrPending = true });
        DailyRewardsManager.Instance.ClaimCurrentReward();
        GameEngine.Quit();
    }
}
