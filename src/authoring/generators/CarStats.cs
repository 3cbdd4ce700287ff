namespace VortaRun.Authoring.Generators;

/// <summary>The numbers that decide how fast a car is.</summary>
public readonly record struct CarStats(int Power, int Weight, int Grip, int Gearbox, int NitroTime, int NitroPower)
{
    public static CarStats operator -(CarStats a, CarStats b) => new(
        a.Power - b.Power,
        a.Weight - b.Weight,
        a.Grip - b.Grip,
        a.Gearbox - b.Gearbox,
        a.NitroTime - b.NitroTime,
        a.NitroPower - b.NitroPower);

    /// <summary>
    /// The rating a car deserves. The exponents are fitted to simulated quarter miles, so that cars of equal rating
    /// arrive within a few tenths of a second whatever their character.
    /// </summary>
    public int Rating(int[] gearSpeeds) => (int)Math.Round(
        480.6
        * Math.Pow(Power + (NitroPower * NitroTime / 7.0), 1.144)
        * Math.Pow(Weight, -0.968)
        * Math.Pow(Grip, 0.091)
        * Math.Pow(Gearbox, -0.248)
        * Math.Pow(gearSpeeds[3], 0.33));
}
