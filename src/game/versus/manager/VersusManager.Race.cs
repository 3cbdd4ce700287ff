using VortaRun.Game.Backend;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Versus;

// A versus race from the agreed bet to its outcome.
public sealed partial class VersusManager
{
    /// <summary>Lets other players race against the player's latest drive.</summary>
    public void SaveLocalPlayerReplay(SimCarReplay replay)
    {
        if (PlayFabManager.Instance.IsLoggedIn)
        {
            PlayFabManager.Instance.UpdateReplay(replay.rating, replay.ToJson());
        }
    }
}
