using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The designs of all models, by the number in their name "Car_" + number.</summary>
public static class CarDesigns
{
    private static readonly Lazy<Dictionary<string, CarDesign>> All = new(static () =>
        CarBodies.All.ToDictionary(body => body.Key, body => Create(body.Value)));

    private static readonly Lazy<CarDesign> Police = new(static () =>
    {
        var plain = CarDesign.Create("Ordwell", "saloon", 3);
        return plain with { Style = plain.Style with { HasLightBar = true, HasTwoTones = false } };
    });

    public static IEnumerable<string> Models => All.Value.Keys;

    /// <summary>The design of a model; the police drives one that stands in no list.</summary>
    public static CarDesign? Find(string model) =>
        model.StartsWith(DrawnNames.Police, StringComparison.Ordinal) ? Police.Value : All.Value.GetValueOrDefault(model);

    private static CarDesign Create(CarBodyData body)
    {
        var design = CarDesign.Create(body.Maker, body.Class, body.Tier, body.Length, body.Height, body.Hood);
        return design with { Style = design.Style with { HasTapedLamp = body.IsBoss } };
    }
}
