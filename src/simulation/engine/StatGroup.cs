/*
 * Holds a car's stats as whole numbers and combines two sets field by field. The operators and Min
 * and Max pass a function for one pair of numbers to Combine, which applies it to each stat and
 * builds a new group.
 */
namespace VortaRun.Simulation;

/// <summary>The six numbers that make a car fast; also what an upgrade level or a sub part adds to them.</summary>
public record struct StatGroup
{
    public int power;
    public int weight;
    public int grip;
    /// <summary>
    /// The shift's dead time in thousandths of a second, so less is faster; nitroTime counts whole
    /// seconds.
    /// </summary>
    public int gearbox;
    public int nitroTime;
    public int nitroPower;

    public StatGroup(int power, int weight, int grip, int gearbox, int nitroTime, int nitroPower)
    {
        this.power = power;
        this.weight = weight;
        this.grip = grip;
        this.gearbox = gearbox;
        this.nitroTime = nitroTime;
        this.nitroPower = nitroPower;
    }

    public static StatGroup operator +(StatGroup a, StatGroup b) => Combine(a, b, (x, y) => x + y);
    public static StatGroup operator -(StatGroup a, StatGroup b) => Combine(a, b, (x, y) => x - y);
    /// <summary>
    /// Combine wants two groups, so the same one goes in twice and the second value is ignored.
    /// </summary>
    public static StatGroup operator *(StatGroup stats, int n) => Combine(stats, stats, (x, _) => x * n);
    public static StatGroup Min(StatGroup a, StatGroup b) => Combine(a, b, Math.Min);
    public static StatGroup Max(StatGroup a, StatGroup b) => Combine(a, b, Math.Max);

    public override readonly string ToString() =>
        $"[StatGroup: power={power}, weight={weight}, grip={grip}, gearbox={gearbox}, " +
        $"nitroTime={nitroTime}, nitroPower={nitroPower}]";

    /// <summary>
    /// Arguments go by position and are all int, so the compiler would not notice two swapped
    /// stats; keep the constructor's order.
    /// </summary>
    private static StatGroup Combine(StatGroup a, StatGroup b, Func<int, int, int> combine) => new(
        combine(a.power, b.power),
        combine(a.weight, b.weight),
        combine(a.grip, b.grip),
        combine(a.gearbox, b.gearbox),
        combine(a.nitroTime, b.nitroTime),
        combine(a.nitroPower, b.nitroPower));
}
