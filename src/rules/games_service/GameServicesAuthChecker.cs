using System.Collections;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Notices that the player has signed out on the service's own screens, and leaves it at that from then on.</summary>
public sealed class GameServicesAuthChecker : Component
{
    private const int timesToCheck = 6;

    protected override IEnumerator StartedRoutine()
    {
        for (var checks = 0; checks < timesToCheck && GameServices.IsPlayerAuthenticated; checks += Hosted.Games.IsWaitingForPlayer ? 0 : 1)
        {
            yield return Wait.Seconds(1);
        }
        if (!GameServices.IsPlayerAuthenticated)
        {
            GameServices.LogOut();
        }
        Object.Destroy();
    }
}
