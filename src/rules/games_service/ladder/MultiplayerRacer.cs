using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Somebody who takes part in a race between players, and the car driven.</summary>
public sealed record MultiplayerRacer(GameServicesUserProfile userProfile, string carId)
{
    public string name => userProfile.UserName;
}
