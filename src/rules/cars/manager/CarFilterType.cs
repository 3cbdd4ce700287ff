namespace VortaRun.Rules;

/// <summary>What a list of catalogue cars is chosen by.</summary>
public enum CarFilterType
{
    Tier = 0,
    Manufacturer = 1,
    Car = 2,
}
