namespace VortaRun.Rules;

/// <summary>Which monster trucks are offered together.</summary>
public enum MonsterOfferType
{
    NONE = 0,
    Single = 1,
    Multi = 2,
}
