using VortaRun.Engine;
using VortaRun.Game.Backend;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.Versus;

// A versus race from the agreed bet to its outcome.
public sealed partial class VersusManager
{
    private const string NameId = "versus_battle_vs";
    private const float AvatarSize = 128;

    private AvatarHolder playerAvatarFetcher = null!;
    private AvatarHolder opponentAvatarFetcher = null!;

    /// <summary>Pictures of the people on the social network.</summary>
    public VersusAvatarKeeper avatarKeeper { get; private set; } = null!;

    /// <summary>Makes the race against another player's drive for an agreed stake.</summary>
    public VersusRaceData GenerateRaceData(int tier, VersusReplay versusReplay, int betValue)
    {
        var replay = versusReplay.replay;
        replay.RefreshInputTimes(GameUtils.SimRaceTimestep);
        opponentAvatarFetcher.FetchAvatar(versusReplay.facebookId);
        var race = new VersusRaceData
        {
            distance = replay.raceDistance,
            targetTime = replay.time,
            Tier = tier,
            replay = versusReplay,
            betValue = betValue,
            playerAvatarSprite = GetRacerAvatarSprite(playerAvatarFetcher.avatarTexture),
            opponentAvatarSprite = GetRacerAvatarSprite(opponentAvatarFetcher.avatarTexture),
            opponent = new()
            {
                carParams = CarParams.FromDescriptor(replay.carDescriptor!),
                rating = replay.rating,
                name = replay.playerName ?? "",
                ReplayInputFrames = replay.inputs,
                UseReplay = true,
            },
        };
        race.SetDefaultStrings(NameId, "");
        SetRewards(race);
        return race;
    }

    /// <summary>A picture brought to the size that all racers' pictures have.</summary>
    public static Sprite? GetRacerAvatarSprite(Texture? tex) => tex == null ? null : new Sprite(tex, tex.Width / AvatarSize);

    /// <summary>Takes a versus race that was driven to its end; a win brings the next reward of the day's streak.</summary>
    public void RaceFinished(VersusRaceData race, bool hasWon)
    {
        if (!hasWon)
        {
            return;
        }
        MarkReplayUsed(race.replay);
        var progress = GetOrCreateProgress(race.Tier);
        if (progress.streakStep < GetStreakMax(race.Tier))
        {
            progress.streakToRedeem = progress.streakStep;
            progress.streakRewardsToRedeem.Add(progress.streakStep);
        }
        Save();
    }

    /// <summary>Lets other players race against the player's latest drive.</summary>
    public void SaveLocalPlayerReplay(SimCarReplay replay)
    {
        if (PlayFabManager.Instance.IsLoggedIn)
        {
            PlayFabManager.Instance.UpdateReplay(replay.rating, replay.ToJson());
        }
    }

    /// <summary>Gets the player's own picture, so that a race can show it.</summary>
    public void RefreshPlayerAvatar()
    {
        var backend = PlayFabManager.Instance;
        playerAvatarFetcher.FetchAvatar(backend.HasFBDataSaved ? backend.SavedFBId : SocialMedia.fbId);
    }

    private static void SetRewards(VersusRaceData race)
    {
        if (Array.Find(GameData.instance.versusRaceRewards, row => row.tier == race.Tier) is not { } rewards)
        {
            Log.Warning($"No rewards setup for tier: {race.Tier}");
            return;
        }
        race.idealStartCashBonus = rewards.versusForIdealStart;
        race.idealShiftCashBonus = rewards.versusForIdealShift;
        race.winReward = Reward.WithCurrency(CurrencyType.Versus, rewards.versusForWin);
        race.loseReward = Reward.WithCurrency(CurrencyType.Versus, rewards.versusForLoss);
    }
}
