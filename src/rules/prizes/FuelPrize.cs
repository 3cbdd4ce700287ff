namespace VortaRun.Rules;

/// <summary>Fuel for some races.</summary>
public sealed record FuelPrize(int Amount) : Prize
{
    /// <summary>Whether the tank may hold more than it has room for.</summary>
    public bool MayOverflow { get; init; }

    public override void Give() => FuelTank.AddFuel(Amount, MayOverflow);
}
