namespace VortaRun.Rules;

/// <summary>The wheels that a car drives with.</summary>
public enum DriveType
{
    RWD = 0,
    FWD = 1,
    AWD = 2,
}
