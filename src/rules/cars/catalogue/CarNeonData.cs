namespace VortaRun.Rules;

/// <summary>A neon offer.</summary>
public sealed class CarNeonData
{
    public Price price;
}
