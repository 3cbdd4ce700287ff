using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.GamesService;

/// <summary>Shows the player's place among the rivals of a tier, and how it has just improved.</summary>
public sealed partial class RankingWindow : Window, IEscapeBackable
{
    private static readonly Color InactiveRow = Color.White.WithAlpha(0.04f);
    private static readonly Color ActiveRow = Color.White.WithAlpha(0.12f);
    private static readonly Color PlayerRow = Palette.Act.WithAlpha(0.45f);

    private float barProgressInitial;
    private float barProgressNext;

    /// <summary>What the window's button does before it closes.</summary>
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

    public override void Show()
    {
        base.Show();
        EscapeButtonHandler.Register(this);
    }

    public override void Hide()
    {
        base.Hide();
        EscapeButtonHandler.Deregister(this);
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

    /// <summary>Near the ends of the ladder the player leaves the fourth row, so that the window stays full.</summary>
    private static int GetWindowShift(int step, int steps) => step <= 1 ? -1 : Math.Max(0, step - (steps - 2));
}
