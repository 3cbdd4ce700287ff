namespace VortaRun.Simulation;

/// <summary>Sums up the state of a race in one number, so that two machines can compare theirs.</summary>
public struct StateHash()
{
    private const ulong Prime = 1099511628211;

    public ulong Value { get; private set; } = 14695981039346656037;

    public void Add(bool flag) => Add(flag ? FInt.OneF : FInt.ZeroF);

    public void Add(FInt number)
    {
        for (var bits = 0; bits < 64; bits += 8)
        {
            Value = (Value ^ (byte)(number.RawValue >> bits)) * Prime;
        }
    }
}
