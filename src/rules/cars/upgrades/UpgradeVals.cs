/*
 * Keeps seven upgrade levels in a mutable value type, so assigning it copies them and equality
 * compares them all. The indexer hands over to GetVal and SetVal, which pick the field by type and
 * throw for an unknown one. Levels are stored without a range check, and a default value has every
 * level at 0, which is stock.
 */
namespace VortaRun.Rules;

/// <summary>One level for each kind of upgrade.</summary>
public record struct UpgradeVals
{
    public int engine;
    public int turbo;
    public int intake;
    public int nitro;
    public int body;
    public int tires;
    public int gearbox;

    public UpgradeVals(int engine, int turbo, int intake, int nitro, int body, int tires, int gearbox)
    {
        this.engine = engine;
        this.turbo = turbo;
        this.intake = intake;
        this.nitro = nitro;
        this.body = body;
        this.tires = tires;
        this.gearbox = gearbox;
    }

    /// <summary>
    /// The array is read in the numeric order of UpgradeType, Engine at 0 to Gearbox at 6. Fewer
    /// than seven entries throw; extra ones are ignored.
    /// </summary>
    public UpgradeVals(int[] levels)
        : this(levels[0], levels[1], levels[2], levels[3], levels[4], levels[5], levels[6])
    {
    }

    public int this[UpgradeType type]
    {
        readonly get => GetVal(type);
        set => SetVal(type, value);
    }

    /// <summary>
    /// 5 is the top level of each kind of upgrade.
    /// </summary>
    public static UpgradeVals GetMaxPossible() => new(5, 5, 5, 5, 5, 5, 5);

    public readonly int GetVal(UpgradeType type) => type switch
    {
        UpgradeType.Engine => engine,
        UpgradeType.Turbo => turbo,
        UpgradeType.Intake => intake,
        UpgradeType.Nitro => nitro,
        UpgradeType.Body => body,
        UpgradeType.Tires => tires,
        UpgradeType.Gearbox => gearbox,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public void SetVal(UpgradeType type, int level)
    {
        switch (type)
        {
            case UpgradeType.Engine: engine = level; break;
            case UpgradeType.Turbo: turbo = level; break;
            case UpgradeType.Intake: intake = level; break;
            case UpgradeType.Nitro: nitro = level; break;
            case UpgradeType.Body: body = level; break;
            case UpgradeType.Tires: tires = level; break;
            case UpgradeType.Gearbox: gearbox = level; break;
            default: throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    public readonly int GetMinLevel()
    {
        // A lambda in a struct can't capture this, so it reads from a local copy.
        var vals = this;
        return CarData.possibleUpgradeTypes.Min(type => vals[type]);
    }

    /// <summary>
    /// Adds all seven fields whatever possibleUpgradeTypes holds, unlike GetMinLevel;
    /// GetMaxPossible gives 35.
    /// </summary>
    public readonly int GetTotal() => engine + turbo + intake + nitro + body + tires + gearbox;

    public override readonly string ToString() =>
        $"[UpgradeVals: engine={engine}, turbo={turbo}, intake={intake}, nitro={nitro}, " +
        $"body={body}, tires={tires}, gearbox={gearbox}]";

    /// <summary>The seven levels as seven digits.</summary>
    public readonly string ToShortString() => $"{engine}{turbo}{intake}{nitro}{body}{tires}{gearbox}";
}
