namespace VortaRun.Engine;

/// <summary>Some keys at once.</summary>
public readonly record struct KeySet
{
    private readonly UInt128 bits;

    public KeySet(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            bits |= UInt128.One << (int)key;
        }
    }

    private KeySet(UInt128 bits) => this.bits = bits;

    public bool Contains(Key key) => Overlaps(new KeySet(key));

    public bool Overlaps(KeySet other) => (bits & other.bits) != UInt128.Zero;

    public static KeySet operator |(KeySet a, KeySet b) => new(a.bits | b.bits);

    public static KeySet operator &(KeySet a, KeySet b) => new(a.bits & b.bits);

    /// <summary>The keys of the first set that are not in the second.</summary>
    public static KeySet operator -(KeySet a, KeySet b) => new(a.bits & ~b.bits);
}
