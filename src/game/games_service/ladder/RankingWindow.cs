using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows the player's place among the rivals of a tier, and how it has just improved.</summary>
public sealed class RankingWindow : Window, IEscapeBackable
{
    private const float SlideWay = 720;
    private const float SlideTime = 0.3f;
    private const float SwapTime = 0.25f;
    private const float BounceTime = 0.15f;
    private const float PlayerScale = 1.06f;
    private const float InFront = -3;
    private const int Sparks = 30;

    private static readonly Color InactiveRow = Color.White.WithAlpha(0.04f);
    private static readonly Color ActiveRow = Color.White.WithAlpha(0.12f);
    private static readonly Color PlayerRow = Palette.Act.WithAlpha(0.45f);

    private float barProgressInitial;
    private float barProgressNext;
    private bool escapeEnabled = true;

    /// <summary>What the window's button does before it closes; it is forgotten when the window is filled anew.</summary>
    public Action? onButtonPress;

    /// <summary>Slides in.</summary>
    public required Transform body { get; init; }

    public required Picture characterPic { get; init; }

    public required Transform itemParent { get; init; }

    /// <summary>The rows from the top on.</summary>
    public required RankingWindowItem[] items { get; init; }

    public required ProgressBar bar { get; init; }

    public required SceneObject gratsGroup { get; init; }

    public required LocalizedLabel gratsDisplay { get; init; }

    public required SceneObject nonGratsGroup { get; init; }

    /// <summary>Fly from a trophy that has just been won.</summary>
    public required ParticleSystem particles { get; init; }

    /// <summary>The row that shows the player.</summary>
    public int playerItemIndex { get; private set; }

    /// <summary>Fills the window for a tier; with an offset, the place just won is still to be taken.</summary>
    public void SetForTier(int tier, bool offsetForAnim)
    {
        var group = RaceManager.Instance.GetTierData(tier).influenceRaceGroup;
        var step = group.CurrentStep + (offsetForAnim ? 0 : 1);
        var shift = GetWindowShift(step, group.MaxStep);
        var playerIndex = step - 1;
        characterPic.Sprite = Faces.Whole(group.MapPicId);
        onButtonPress = null;

        var isMultiplayer = MultiplayerController.CanUseMultiplayer();
        var row = items.Length - 1;
        for (var race = playerIndex - shift - 1; race < playerIndex; race++)
        {
            ShowRival(row--, race, InactiveRow);
        }
        playerItemIndex = row;
        items[row].Set(
            PlaceOf(row),
            PlayerData.Name,
            CarManager.Instance.CurrentPlayerCar?.Data.displayName ?? "",
            PlayerRow,
            isMultiplayer ? MultiplayerController.playerProfile : null);
        row--;
        for (var race = playerIndex; row >= 0; race++)
        {
            ShowRival(row--, race, ActiveRow);
        }

        (barProgressInitial, barProgressNext) = ((float)playerIndex / group.MaxStep, (float)step / group.MaxStep);
        bar.Set(barProgressInitial);
        gratsGroup.SetActive(false);
        nonGratsGroup.SetActive(!isMultiplayer);

        int PlaceOf(int shownRow) => shownRow + shift + group.MaxStep - step - 1;

        void ShowRival(int shownRow, int race, Color underlay)
        {
            var rival = group.races[race].GetOpponent();
            var car = CarManager.Instance.GetCar(rival?.carParams?.id)?.displayName ?? "";
            var profile = isMultiplayer ? MultiplayerPlayerData.GetRankingOpponent(tier, race)?.MpProfile : null;
            items[shownRow].Set(PlaceOf(shownRow), rival?.Name ?? "", car, underlay, profile);
        }
    }

    public void ButtonAction()
    {
        onButtonPress?.Invoke();
        Hide();
    }

    public void EscapeButtonAction()
    {
        if (escapeEnabled)
        {
            Hide();
        }
    }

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

    /// <summary>Near the ends of the ladder the player leaves the fourth row, so that the window stays full.</summary>
    private static int GetWindowShift(int step, int steps) => step <= 1 ? -1 : Math.Max(0, step - (steps - 2));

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
