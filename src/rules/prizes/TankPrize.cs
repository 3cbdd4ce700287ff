namespace VortaRun.Rules;

/// <summary>Room for more fuel.</summary>
public sealed record TankPrize(int Amount) : Prize
{
    /// <summary>Whether it was paid for: then it comes full, and belongs to the saved game like its order.</summary>
    public bool IsBought { get; init; }

    public override void Give()
    {
        if (IsBought)
        {
            FuelTank.ExtendByPack(Amount);
        }
        else
        {
            FuelTank.ExtendMaxFuel(Amount);
        }
    }
}
