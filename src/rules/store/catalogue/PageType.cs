namespace VortaRun.Rules;

/// <summary>The pages of the shop.</summary>
public enum PageType
{
    Main = 0,
    Cash = 1,
    Premium = 2,
    Versus = 3,
    Lootbox = 4,
    SpecialOffers = 5,
    FreeGold = 6,
}
