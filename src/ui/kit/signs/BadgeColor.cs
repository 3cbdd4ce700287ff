namespace VortaRun.UI;

/// <summary>What a leaning plate praises.</summary>
public enum BadgeColor
{
    Winner,
    Best,
    Discount,
}
