using System.Globalization;

namespace VortaRun.Rules;

/// <summary>The bodies that this program can draw, by the number in their model's name "Car_" + number.</summary>
public static class CarBodies
{
    /// <summary>Begins the names of all models that players drive; a number follows.</summary>
    public const string Prefix = "Car_";

    private const float Centimetre = 0.01f;

    private static readonly Lazy<Dictionary<string, CarBodyData>> Known = new(Read);

    public static IReadOnlyDictionary<string, CarBodyData> All => Known.Value;

    private static Dictionary<string, CarBodyData> Read()
    {
        using var stream = typeof(CarBodies).Assembly.GetManifestResourceStream("car_bodies.tsv")!;
        using var reader = new StreamReader(stream);
        var bodies = new Dictionary<string, CarBodyData>();
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            var cells = line.Split('\t');
            bodies[Prefix + cells[0]] = new CarBodyData(
                cells[1],
                cells[2],
                (int)Number(cells[3]),
                Number(cells[4]) * Centimetre,
                Number(cells[5]) * Centimetre,
                Number(cells[6]) * Centimetre,
                IsBoss: cells[7] == "1");
        }
        return bodies;
    }

    private static float Number(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}

/// <summary>What tells one model's body from the others.</summary>
/// <param name="Length">How much longer it is than its maker's line, in metres; the same for height and hood.</param>
public sealed record CarBodyData(string Maker, string Class, int Tier, float Length, float Height, float Hood, bool IsBoss)
{
    public bool IsMonsterTruck => Class == "truck";
}
