using System.Globalization;

namespace VortaRun.Game.RaceScene.Cars;

/// <summary>The designs of all models, by the number in their name "Car_" + number.</summary>
public static class CarDesigns
{
    private const float Centimetre = 0.01f;

    private static readonly Lazy<Dictionary<string, CarDesign>> All = new(Read);

    public static IEnumerable<string> Models => All.Value.Keys;

    /// <summary>The design of a model; the police drives one that stands in no list.</summary>
    public static CarDesign? Find(string model) =>
        model.StartsWith("Police", StringComparison.Ordinal) ? CarDesign.Create("Ordwell", "saloon", 3) : All.Value.GetValueOrDefault(model);

    private static Dictionary<string, CarDesign> Read()
    {
        using var stream = typeof(CarDesigns).Assembly.GetManifestResourceStream("car_bodies.tsv")!;
        using var reader = new StreamReader(stream);
        var designs = new Dictionary<string, CarDesign>();
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            string[] cells = line.Split('\t');
            designs[$"Car_{cells[0]}"] = CarDesign.Create(
                cells[1], cells[2], (int)Number(cells[3]), Number(cells[4]) * Centimetre, Number(cells[5]) * Centimetre, Number(cells[6]) * Centimetre);
        }
        return designs;
    }

    private static float Number(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}
