using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.GamesService;

// The service's own screens, which only a signed-in player can open.
public static partial class GameServices
{
    public static void ShowLeaderboards() => OpenSignedIn(Hosted.Games.ShowLeaderboards);

    public static void ShowAchievements() => OpenSignedIn(Hosted.Games.ShowAchievements);

    /// <summary>Opens a screen, after a sign-in if need be; without one it stays closed.</summary>
    private static void OpenSignedIn(Action open)
    {
        if (IsPlayerAuthenticated)
        {
            open();
            CreationHelper.SpawnScriptInstance<GameServicesAuthChecker>(PersistentAnchor.Get());
            return;
        }
        SignIn.Value.AfterSignIn = () => OpenSignedIn(open);
        AuthenticatePlayer(silent: false);
    }
}
