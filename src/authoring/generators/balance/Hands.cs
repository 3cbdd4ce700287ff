namespace VortaRun.Authoring.Generators;

/// <summary>How exactly a kind of player presses.</summary>
/// <param name="Name">What the balance table calls these players.</param>
/// <param name="Delay">Milliseconds from the needle's entry into the green to the press, on average.</param>
/// <param name="Spread">The usual deviation from that, in milliseconds; some presses come before the green.</param>
internal sealed record Hands(string Name, int Delay, int Spread)
{
    /// <summary>They see the green coming and press right in it.</summary>
    public static readonly Hands Skilled = new("skilled", 100, 40);

    /// <summary>They press when they see green, a quarter of a second later.</summary>
    public static readonly Hands Ordinary = new("ordinary", 250, 80);

    /// <summary>They press somewhere about the green.</summary>
    public static readonly Hands Sloppy = new("sloppy", 300, 200);

    public static readonly Hands[] All = [Skilled, Ordinary, Sloppy];
}
