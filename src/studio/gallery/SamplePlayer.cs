using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using ZLT.Ads;

namespace VortaRun.Studio;

/// <summary>A player who is well on the way, so that screens have something to show.</summary>
internal static class SamplePlayer
{
    public const string EveryLessonLearned = "100.40.40.40.40";

    /// <summary>Starts all managers at once and gives the player cars and money.</summary>
    public static void Create(int tier = 3, string lessons = EveryLessonLearned)
    {
        StartupChain.Register();
        // The mediation has videos for all places at once.
        GameEngine.Preferences.SetText("AdConfig", """{"mediationSwitch":"ironsource","countryGroups":[{}]}""");
        AgeTagManager.SetAge(30);
        for (var steps = Global.InitCoroutine(); steps.MoveNext();)
        {
        }
        AdManager.Instance.SetConfigUrl("");
        SaveManager.Instance.SetString(TutorialManager.PrefsKey, lessons);
        TutorialManager.Instance.Load();
        var cars = CarManager.Instance;
        foreach (var id in GameData.instance.cars.Where((_, i) => i % 9 == 0).Take(7).Select(car => car.id))
        {
            cars.AwardCar(id);
        }
        cars.CurrentPlayerCarId = cars.GetPlayerCars()[^2].Data.id;
        RaceManager.Instance.UnlockedTier = tier;
        PlayerData.Level = 14;
        PlayerData.Xp = (int)(PlayerData.NextLevelXP() * 0.62f);
        (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency) = (48250, 136, 2400);
        PlayerData.RefillFuel();
        PlayerData.TrySpendingFuel(3, refresh: false);
        PlayerData.SetName("Nadia");
        // The menu would open with the day's reward over it.
        DailyRewardsManager.Instance.MarkRedirected();
    }
}
