namespace VortaRun.Rules;

/// <summary>Races with the mechanic's boost.</summary>
public sealed record BoostPrize(int Races) : Prize
{
    public override void Give() => AdRewards.AddMechanicRaces(Races);
}
