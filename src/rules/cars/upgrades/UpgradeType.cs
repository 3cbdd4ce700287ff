namespace VortaRun.Rules;

/// <summary>The seven kinds of upgrade; each has levels 0 (stock) to 5.</summary>
public enum UpgradeType
{
    Engine = 0,
    Turbo = 1,
    Intake = 2,
    Nitro = 3,
    Body = 4,
    Tires = 5,
    Gearbox = 6,
}
