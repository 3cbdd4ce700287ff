/*
 * Lets the player watch a video to have the race's cash doubled. Offer prepares the button and
 * keeps the race, Start opens the video if doubling is still possible, and the video's callback
 * pays and reports. Offer therefore has to come first.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Offers the cash of a race a second time.</summary>
internal sealed class RewardDoubling
{
    private readonly ResultsPane pane;
    private readonly VideoRequest video;
    private Race? race;
    private RaceDoubling? doubling;

    public RewardDoubling(ResultsPane pane)
    {
        this.pane = pane;
        video = new VideoRequest(AdSlot.DAILY, DoubleRewardVideoClosed);
    }

    public void Offer(Race race)
    {
        this.race = race;
        doubling = new RaceDoubling(race);
        if (!doubling.IsOffered)
        {
            pane.raceRewardButton.SetDisabled();
            return;
        }
        pane.raceRewardButton.SetRaceCompleted();
        // Shows the doubled sum, not the addition: a cash of 500 reads as 1000.
        pane.raceRewardButton.SetRewardText(FormatHelper.FormatAmount(2 * doubling.Cash));
    }

    public void Start()
    {
        if (doubling is { IsPossible: true })
        {
            Log.Info("[ResultsPane] double race reward");
            video.Start();
        }
    }

    public void Cancel() => video.Cancel();

    private void DoubleRewardVideoClosed()
    {
        Log.Info("[ResultsPane] #### post-race double reward ad watched");
        // Not null here, since Start runs the video only once Offer has set it.
        doubling!.Pay();
        pane.raceRewardButton.SetAdWatched(2 * doubling.Cash);
        var raceType = ResultsPane.RaceTypeToString(race!);
        Log.Info($"[ResultsPane]  sending double reward ad event: double_reward_watched - race_type: {raceType}");
        Analytics.ReportDoubleRewardWatchedEvent(raceType);
    }
}
