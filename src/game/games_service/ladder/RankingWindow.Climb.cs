using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

// The player overtakes the rival who has just been beaten.
public sealed partial class RankingWindow
{
    private const float SlideWay = 720;
    private const float SlideTime = 0.3f;
    private const float SwapTime = 0.25f;
    private const float BounceTime = 0.15f;
    private const float PlayerScale = 1.06f;
    private const float InFront = -3;
    private const int Sparks = 30;

    private bool escapeEnabled = true;

    /// <summary>Lets the player climb the place that was just won.</summary>
    public void AnimateForNext()
    {
        escapeEnabled = false;
        var (player, rival) = (items[playerItemIndex].Transform, items[playerItemIndex - 1].Transform);
        var (low, high) = (player.LocalPosition.Y, rival.LocalPosition.Y);
        player.LocalPosition = player.LocalPosition with { Z = InFront };
        gratsDisplay.RefreshParams($"{items[playerItemIndex - 1].position}");
        gratsGroup.SetActive(!MultiplayerController.CanUseMultiplayer());
        nonGratsGroup.SetActive(false);
        body.SetLocalPositionY(SlideWay);
        MenuAudio.instance?.PlaySwish();
        Tweens.Sequence().OwnedBy(this)
            .Append(body.LocalMoveYTo(0, SlideTime).With(Ease.OutSine))
            .Append(player.ScaleTo(PlayerScale, SlideTime))
            .Append(player.LocalMoveYTo(high, SwapTime).With(Ease.Linear))
            .Join(rival.LocalMoveYTo(low, SwapTime).With(Ease.Linear))
            .Join(Tweens.Run(barProgressInitial, barProgressNext, SwapTime, bar.Set).OwnedBy(this))
            .Append(SwapPlayerInfo)
            .Append(player.ScaleTo(1, SwapTime).With(Ease.InSine))
            .Append(itemParent.ScaleTo(0.96f, BounceTime).With(Ease.OutSine))
            .Append(BounceUp)
            .Append(itemParent.ScaleTo(1, BounceTime).With(Ease.InSine))
            .Append(() => escapeEnabled = true);
    }

    private void SwapPlayerInfo()
    {
        var (player, rival) = (items[playerItemIndex], items[playerItemIndex - 1]);
        var (lower, higher) = (player.position, rival.position);
        player.SetPosition(higher);
        rival.SetPosition(lower);
        rival.underlay.Color = InactiveRow;
        (items[playerItemIndex], items[playerItemIndex - 1]) = (rival, player);
        playerItemIndex--;
    }

    private void BounceUp()
    {
        var trophy = items[playerItemIndex].trophyDisplay;
        if (trophy.Object.IsActive)
        {
            particles.Transform.Position = trophy.Transform.Position;
            particles.Emit(Sparks);
        }
        MenuAudio.instance?.PlayGratification();
    }
}
