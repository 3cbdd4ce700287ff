using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A race for a stake against another player's recorded drive.</summary>
public sealed class VersusRaceData : RaceData
{
    public VersusReplay replay = new();

    /// <summary>The stake in versus currency.</summary>
    public int betValue;

    public Sprite? playerAvatarSprite;
    public Sprite? opponentAvatarSprite;

    public override RaceVariant Variant => RaceVariant.Versus;

    /// <summary>Lets go of the players' pictures; they belong to the avatar cache.</summary>
    public void Cleanup() => playerAvatarSprite = opponentAvatarSprite = null;
}
