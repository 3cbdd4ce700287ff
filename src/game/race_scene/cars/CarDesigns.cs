using System.Globalization;

namespace VortaRun.Game;

/// <summary>The designs of all models, by the number in their name "Car_" + number.</summary>
public static class CarDesigns
{
    /// <summary>Begins the names of all cars that players drive; a number follows.</summary>
    public const string Prefix = "Car_";

    private const float Centimetre = 0.01f;

    private static readonly Lazy<Dictionary<string, CarDesign>> All = new(Read);

    private static readonly Lazy<CarDesign> Police = new(static () =>
    {
        var plain = CarDesign.Create("Ordwell", "saloon", 3);
        return plain with { Style = plain.Style with { HasLightBar = true, HasTwoTones = false } };
    });

    public static IEnumerable<string> Models => All.Value.Keys;

    /// <summary>The design of a model; the police drives one that stands in no list.</summary>
    public static CarDesign? Find(string model) =>
        model.StartsWith("Police", StringComparison.Ordinal) ? Police.Value : All.Value.GetValueOrDefault(model);

    private static Dictionary<string, CarDesign> Read()
    {
        using var stream = typeof(CarDesigns).Assembly.GetManifestResourceStream("car_bodies.tsv")!;
        using var reader = new StreamReader(stream);
        var designs = new Dictionary<string, CarDesign>();
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            string[] cells = line.Split('\t');
            var design = CarDesign.Create(
                cells[1], cells[2], (int)Number(cells[3]), Number(cells[4]) * Centimetre, Number(cells[5]) * Centimetre, Number(cells[6]) * Centimetre);
            bool isBoss = cells[7] == "1";
            designs[Prefix + cells[0]] = design with { Style = design.Style with { HasTapedLamp = isBoss } };
        }
        return designs;
    }

    private static float Number(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}
