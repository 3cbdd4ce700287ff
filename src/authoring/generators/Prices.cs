namespace VortaRun.Authoring.Generators;

/// <summary>Turns computed amounts into ones that look like a price tag.</summary>
public static class Prices
{
    /// <summary>Keeps two leading digits and steps of five in the third.</summary>
    public static int Round(double price)
    {
        var unit = price < 1000 ? 5 : Math.Pow(10, Math.Floor(Math.Log10(price)) - 1) / 2;
        return (int)(Math.Round(price / unit) * unit);
    }
}
