using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The screen of the lucky race: the prizes around a dial of the score, and the way into the race or to the prize.</summary>
public sealed class MinigamePane : Pane
{
    private readonly VideoRequest video = new(AdSlot.MINIGAME, MinigameController.GoRace);

    /// <summary>Says what the race is about, or why the last one has brought no prize.</summary>
    public required LocalizedLabel hint { get; init; }

    /// <summary>Tells when the next charge comes back.</summary>
    public required LocalizedLabel timer { get; init; }

    /// <summary>The timer with its sign.</summary>
    public required Element timerGroup { get; init; }

    /// <summary>One slot for each reward tier; the last one shows the car.</summary>
    public required MinigameReward[] rewards { get; init; }

    public required RaceButton raceButton { get; init; }

    public required MenuButton claimButton { get; init; }

    public required LocalizedLabel chargesText { get; init; }

    public required MinigameScoreWheel scoreWheel { get; init; }

    public required Label yourScoreText { get; init; }

    public override void WillShow()
    {
        FillRewards();
        base.WillShow();
        scoreWheel.StopAnimation();
        scoreWheel.StartAnimationForScore(MinigameController.Score);
        Refresh();
    }

    public void FullyRefresh()
    {
        FillRewards();
        scoreWheel.StartAnimationForScore(MinigameController.Score);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        var charges = MinigameController.MinigameCharges;
        var hasReward = MinigameController.IsRewardAvailable;
        raceButton.SetActive(MinigameController.CanRace && !hasReward);
        claimButton.SetActive(hasReward && !scoreWheel.animRunning);
        if (!hasReward && MinigameController.Score > 0 && MinigameController.GetRewardId() < 0)
        {
            hint.Refresh("minigame_no_prize", $"{MinigameController.Score}", $"{MinigameController.currentRewards[0].scoreRequirement}");
        }
        else
        {
            hint.Refresh("map_description_minigame");
        }
        chargesText.RefreshParams($"{charges}", $"{RemoteConfig.Instance.MinigameCharges}");
        SetChargeTimer(MinigameController.TimeUntilCharge);
    }

    public void SetChargeTimer(TimeSpan left)
    {
        timerGroup.Object.SetActive(left > TimeSpan.Zero);
        if (left > TimeSpan.Zero)
        {
            timer.RefreshParams($"{(int)left.TotalHours}", $"{left.Minutes:00}", $"{left.Seconds:00}");
        }
    }

    /// <summary>Marks the prize that the score has reached.</summary>
    public void SetAchievedBackground()
    {
        if (MinigameController.GetRewardId() is >= 0 and var reached && reached < rewards.Length)
        {
            rewards[reached].SetAchieved(true);
        }
    }

    /// <summary>Pays for the race with a video.</summary>
    public void GoRace()
    {
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else
        {
            video.Start();
        }
    }

    public void ClaimAction()
    {
        switch (MinigameController.ClaimReward())
        {
            case MoneyPrize { Money: var money }:
                PopupManager.CreateIAPSuccessPopup(money, onExit: null);
                break;
            case CarPrize { Car: var car }:
                MenuControl.instance!.garagePane?.ForceCar(car.id);
                MenuControl.instance.ShowGarage();
                break;
        }
        Refresh();
        if (SpecialRacesRaceItem.IsSwitchedOff(MapItem.Type.Minigame))
        {
            Leave();
        }
    }

    protected override void OnEnabled()
    {
        MinigameController.ClockEvent.Add(Refresh);
        MinigameController.PrizesChangedEvent.Add(FullyRefresh);
    }

    protected override void OnDisabled()
    {
        MinigameController.ClockEvent.Remove(Refresh);
        MinigameController.PrizesChangedEvent.Remove(FullyRefresh);
        video.Cancel();
    }

    /// <summary>Without races and prizes there is nothing to come back for.</summary>
    private static void Leave()
    {
        var menu = MenuControl.instance!;
        if (menu.GetCurrentPaneType() == PaneType.Minigame)
        {
            menu.GoBack();
        }
        else
        {
            menu.RemovePane(PaneType.Minigame);
        }
    }

    private void FillRewards()
    {
        foreach (var (slot, tier) in rewards.Zip(MinigameController.ShownRewards))
        {
            slot.Show(tier);
        }

        yourScoreText.Text = $"{MinigameController.Score}";
    }
}
