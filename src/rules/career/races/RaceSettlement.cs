using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Counts and pays a race that is over, be it driven or given up. It needs no screen; what screens tell afterwards is noted in the race.</summary>
public static class RaceSettlement
{
    /// <summary>Applies a race once. Whenever the program may be killed, either all of the result is on the disk or nothing.</summary>
    public static void Apply(Race race)
    {
        if (race.isApplied)
        {
            return;
        }
        race.isApplied = true;
        Settle(race);
        PlayerData.Save();
        GameEngine.Preferences.Flush();
    }

    private static void Settle(Race race)
    {
        GameSessionInfo.totalGameCount++;
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            MinigameController.CalculateReward();
            return;
        }

        AdvanceCareer(race);
        if (race.RaceVariant == RaceVariant.Tutorial)
        {
            return;
        }
        if (!race.forfeited)
        {
            Count(race);
            Pay(race);
        }
        CarManager.Instance.Tuning.RestorePreRaceUpgrades();
    }

    private static void AdvanceCareer(Race race)
    {
        if (race.RaceVariant == RaceVariant.Boss)
        {
            race.bossesBefore = race.GetBosses().At(race.GetBosses().CurrentTotalStep);
        }
        if (race.forfeited)
        {
            RaceManager.Instance.RaceForfeited(race.raceData);
            MultiplayerController.LeaveRace();
        }
        else
        {
            RaceManager.Instance.RaceFinished(race.raceData, race.HasPlayerWon(), doesRaceCount: true);
        }
    }

    private static void Count(Race race)
    {
        if (race.HasPlayerWon())
        {
            AchievementManager.Instance.AddWonRace();
        }
        else
        {
            AchievementManager.Instance.ResetWonRaceStreak();
        }

        var result = race.playerResult!;
        // A lent car sets no records.
        if (race.UsePlayerCar)
        {
            var ownCar = race.DrivenCar?.carId ?? "";
            race.isPlayerBest = ProfileData.RaceCompleted(race.raceData.distance, result.timeMillis, GetTierOfTime(race), ownCar);
            if (race.HasPlayerWon())
            {
                ProfileData.RaceWonWithCar(ownCar);
            }
        }
        ProfileData.AddShifts(result.earlyShifts, result.perfectShifts, result.lateShifts);
        if (race.playerCarParams.isBoosted)
        {
            ProfileData.AddPowerBoost();
        }
    }

    /// <summary>Live events may admit faster cars than the tier whose number they have.</summary>
    private static int GetTierOfTime(Race race) =>
        race.raceData is EventRaceData ? CarManager.Instance.GetCar(race.playerCarParams.id)!.tier : race.raceData.Tier;

    private static void Pay(Race race)
    {
        var reward = race.GetTotalReward();
        PlayerData.AddReward(reward, isIap: false, refresh: true);
        if (race.raceData is VersusRaceData versus && reward.VersusCurrency >= 1)
        {
            VersusManager.Instance.ChangeVersusPoints(
                versus.Tier, reward.VersusCurrency - (race.HasPlayerWon() ? versus.betValue : 0));
        }
        // Who meets the drive meets it on a dry road.
        if (race.playerResult!.replay is { } replay && race.raceData.GripPercent == 100)
        {
            Log.Info("Found replay after race, reporting");
            VersusManager.Instance.SaveLocalPlayerReplay(replay);
        }
    }
}
