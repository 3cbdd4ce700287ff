namespace VortaRun.Rules;

/// <summary>Room for more fuel.</summary>
public sealed record TankPrize(int Amount) : Prize
{
    /// <summary>Whether the larger tank comes full.</summary>
    public bool IsFull { get; init; }

    public override void Give()
    {
        FuelTank.ExtendMaxFuel(Amount);
        if (IsFull)
        {
            FuelTank.RefillFuel();
        }
    }
}
