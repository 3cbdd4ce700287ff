namespace VortaRun.Rules;

/// <summary>How rare, and so how good, a sub part is; <c>None</c> is an empty socket and <c>All</c> a filter.</summary>
public enum SubPartRarity
{
    All = -1,
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5,
    Elite = 6,
}
