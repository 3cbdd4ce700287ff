using VortaRun.Engine;
using VortaRun.Game.Career;

namespace VortaRun.Game.Versus;

/// <summary>A race for a stake against another player's recorded drive.</summary>
public sealed class VersusRaceData : RaceData
{
    /// <summary>The stake in versus currency.</summary>
    public int betValue;

    public Texture? playerAvatarSprite;
    public Texture? opponentAvatarSprite;

    public override RaceVariant Variant => RaceVariant.Versus;

    /// <summary>Lets go of the downloaded pictures.</summary>
    public void Cleanup() => playerAvatarSprite = opponentAvatarSprite = null;
}
