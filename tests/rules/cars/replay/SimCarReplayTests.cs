/*
 * Checks the record of a race that is sent to other players: writing it as JSON, reading it back,
 * refusing damaged ones and repeating the race from it. Most tests start from DriveRace, which
 * drives a simulated race, and Record, which packs its inputs, time and car into a replay. Reading
 * both parses and validates, so a replay that comes back from FromJson is expected to be one that
 * can be raced. Other tests cover player names and the table row of a replay.
 */
using VortaRun.Engine;
using VortaRun.Simulation;
using VortaRun.Simulation.Tests;

namespace VortaRun.Rules.Tests;

public class SimCarReplayTests : GameFixture
{
    /// <summary>
    /// Field initializers run before the constructors, so these parameters are made before the
    /// catalogue is loaded below.
    /// </summary>
    private readonly CarParams carParams = TestCatalogue.Params(new UpgradeVals { nitro = 2 });

    public SimCarReplayTests() => TestCatalogue.Load();

    /// <summary>
    /// The repeated race is built only from what was read back. Besides the finish time, the gear
    /// shifts must match, so an equal time reached in another way would not pass.
    /// </summary>
    [Fact]
    public void A_race_survives_the_way_to_another_player()
    {
        var race = DriveRace();
        var read = SimCarReplay.FromJson(Record(race).ToJson())!;

        var repeated = new SimRace(ShiftRule.Race);
        repeated.SetupCar(0, CarParams.FromDescriptor(read.carDescriptor!).GetEngineParams());
        repeated.SetAllAI();
        repeated.cars[0].SetReplayMode(read.inputs!);
        repeated.StartRace();
        TestRace.Run(repeated);

        Assert.Equal(read.time, repeated.GetFinishTime(0));
        Assert.Equal(race.cars[0].gearShifts, repeated.cars[0].gearShifts);
    }

    /// <summary>
    /// The expected text is broken over lines only for reading; ReplaceLineEndings joins it again.
    /// Null sub-parts are written as null and default values are not left out.
    /// </summary>
    [Fact]
    public void The_text_holds_the_fields_in_their_order()
    {
        var replay = new SimCarReplay { version = 1, carDescriptor = new CarDescriptor { id = "7" }, inputs = [new()], playerName = "A" };
        Assert.Equal(
            """
            {"version":1,"carDescriptor":{"id":"7","upgrades":{"engine":0,"turbo":0,"intake":0,"nitro":0,"body":0,"tires":0,"gearbox":0},
            "subParts":null,"colorId":0,"decalId":"1","decalColorId":0,"partGroupId":"","usesBoost":false,"neonColorId":0},
            "inputs":[{"frame":0,"throttle":false,"shift":false,"nitro":false}],"time":0,"rating":0,"raceDistance":0,"playerName":"A"}
            """.ReplaceLineEndings(""),
            replay.ToJson());
    }

    /// <summary>
    /// Each entry spoils one thing in an otherwise valid replay, so a refusal can only come from
    /// that. Sub-parts are decimal digits, one per socket: 70 puts rarity 7 in the second socket,
    /// and 111111 fills six sockets where there are five.
    /// </summary>
    public static TheoryData<string, Action<SimCarReplay>> Faults => new()
    {
        { "unknown car", replay => replay.carDescriptor!.id = "../7" },
        { "no car", replay => replay.carDescriptor = null },
        { "level 9", replay => replay.carDescriptor!.upgrades.engine = 9 },
        { "rarity 7", replay => replay.carDescriptor!.subParts!.body = 70 },
        { "six sockets", replay => replay.carDescriptor!.subParts!.body = 111111 },
        { "unknown paint", replay => replay.carDescriptor!.colorId = 2 },
        { "unknown decal", replay => replay.carDescriptor!.decalId = "99" },
        { "no inputs", replay => replay.inputs = [] },
        { "missing inputs", replay => replay.inputs = null },
        { "an empty input", replay => replay.inputs![1] = null! },
        { "too many inputs", replay => replay.inputs = [.. Enumerable.Range(0, 2001).Select(frame => new CarInputFrame { frame = frame })] },
        { "inputs out of order", replay => Array.Reverse(replay.inputs!) },
        { "an input before the start", replay => replay.inputs![0].frame = -1 },
        { "unknown distance", replay => replay.raceDistance = (RaceDistance)2 },
        { "no time", replay => replay.time = 0 },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_replay_that_no_race_left_behind_is_refused(string fault, Action<SimCarReplay> damage)
    {
        var replay = Record(DriveRace());
        damage(replay);
        // The damage is done before writing, so the refusal is that of the parser reading a text
        // and not of the object itself. The fault's name is shown if the replay is accepted.
        Assert.True(SimCarReplay.FromJson(replay.ToJson()) == null, fault);
        Assert.True(HasLogged(LogLevel.Error, "[SimCarReplay] Cant parse replay:\n"));
    }

    /// <summary>
    /// Complete tags go, and a lone angle bracket goes too, but an unclosed square bracket and a
    /// tag such as [VRT] stay. Removal repeats: taking [cash] out of the fourth name leaves [gold],
    /// which must go as well. In the sixth, the last sign takes two chars after 19 digits, and half
    /// of it must not remain.
    /// </summary>
    [Theory]
    [InlineData("<size=900>Max</size>[gold]\n\u202e", "Max")]
    [InlineData("a < b [", "a  b [")]
    [InlineData("[VRT] Tom", "[VRT] Tom")]
    [InlineData("[go[cash]ld] Tom", "Tom")]
    [InlineData("Jürgen 王", "Jürgen 王")]
    [InlineData("1234567890123456789\U0001F697", "1234567890123456789")]
    [InlineData(null, "")]
    public void A_name_from_outside_is_plain_and_short(string? name, string shown) => Assert.Equal(shown, PlayerName.Clean(name));

    /// <summary>
    /// Changes one to three characters in each of 3000 rounds and cuts off about one text in ten.
    /// Each result must either be refused with exactly one log line or give a replay whose race can
    /// be simulated to the end.
    /// </summary>
    [Fact]
    public void Damaged_texts_are_refused_or_can_be_raced()
    {
        // Characters that carry meaning in JSON, its numbers and its literals, so that many hits
        // change the structure or a value instead of merely a letter in a name.
        const string Splinters = "{}[]\",:-0123456789.etrufalsn\\ ";
        var text = Record(DriveRace()).ToJson();
        // A fixed seed makes each run damage the same places, so a failure can be repeated.
        var random = new Random(20);
        var readable = 0;
        for (var round = 0; round < 3000; round++)
        {
            var damaged = text.ToCharArray();
            for (var hits = random.Next(1, 4); hits > 0; hits--)
            {
                damaged[random.Next(damaged.Length)] = Splinters[random.Next(Splinters.Length)];
            }

            var length = random.Next(10) == 0 ? random.Next(damaged.Length) : damaged.Length;
            // Without this, the log lines of earlier rounds would be counted in the check for a
            // single line.
            LogLines.Clear();
            if (SimCarReplay.FromJson(new string(damaged, 0, length)) is { } replay)
            {
                readable++;
                AssertArrives(replay);
            }
            else
            {
                Assert.Single(LogLines);
            }
        }

        // Makes sure that both outcomes occurred often. If nearly all texts were refused, or
        // nearly all accepted, the loop would prove little.
        Assert.InRange(readable, 100, 2900);
    }

    /// <summary>
    /// A content row names only the key pressed at a frame, while a race needs the state of all
    /// keys. A shift lasts one frame, so 250 gains a release at 251. Nitro stays on once pressed,
    /// so the states at 300 and 301 still carry it. The throttle ends with the first shift.
    /// </summary>
    [Fact]
    public void Key_presses_of_a_content_row_become_states()
    {
        var replay = new SimCarReplay
        {
            inputs =
            [
                new() { frame = 100, throttle = true },
                new() { frame = 250, shift = true },
                new() { frame = 260, nitro = true },
                new() { frame = 300, shift = true },
            ],
        };

        replay.EnsureValid();

        Assert.Equal(
            [(100, true, false, false), (250, false, true, false), (251, false, false, false),
                (260, false, false, true), (300, false, true, true), (301, false, false, true)],
            replay.inputs.Select(input => (input.frame, input.throttle, input.shift, input.nitro)));
    }

    /// <summary>
    /// Frames become milliseconds at 64 frames a second: 32 gives 500, 192 gives 3000 and 193 gives
    /// 3015.625. The first column has the throttle's press and release, and unused gear shifts
    /// leave empty columns.
    /// </summary>
    [Fact]
    public void A_row_holds_the_times_of_the_keys()
    {
        var replay = new SimCarReplay
        {
            carDescriptor = new CarDescriptor { id = "7", upgrades = new UpgradeVals { engine = 5 }, colorId = 3 },
            inputs = [new() { throttle = true }, new() { frame = 32 }, new() { frame = 192, shift = true }, new() { frame = 193, nitro = true }],
            time = 12345,
            rating = 150,
            playerName = "Racer",
        };

        Assert.Equal("0,500\t3000\t\t\t\t\t\t\t3015.625\t7\t5000000\t150\t3\t1\t0\t\t0.25\tRacer\t12345", replay.ToTSV());
        Assert.Equal("[Racer,150]", replay.ToShortString());
    }

    /// <summary>
    /// Sets up the simulator as for a race against this replay. The range shows that the race ends
    /// at a plausible time instead of hanging or finishing at once.
    /// </summary>
    private static void AssertArrives(SimCarReplay replay)
    {
        var simulator = new GameSimulator();
        simulator.Setup(replay);
        Assert.InRange(simulator.SimulateCompletionTime(100), 1000, 29999);
    }

    /// <summary>
    /// Drives like a person rather than by the built-in driver, so that the car has recorded inputs
    /// for Record to pack.
    /// </summary>
    private SimRace DriveRace()
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetupCar(0, carParams.GetEngineParams());
        race.StartRace();
        TestRace.Run(race, car => TestRace.DriveLikeAPerson(car, 2));
        return race;
    }

    /// <summary>
    /// The descriptor and rating come from carParams and not from the race, so the race must have
    /// been driven with that same car, as DriveRace does.
    /// </summary>
    private SimCarReplay Record(SimRace race) => new()
    {
        version = 1,
        carDescriptor = carParams.GetDescriptor(),
        inputs = [.. race.cars[0].inputFrames],
        time = race.GetFinishTime(0),
        rating = carParams.Rating,
        playerName = "Racer",
    };
}
