/*
 * Lists the game's startup work as named steps, and apart from them the work that reads saved data
 * again. Nothing runs here: Register hands both lists to Global, which gets delegates to call. The
 * order of the entries carries the dependencies, so a manager belongs after those that it reads,
 * and an entry that uses an Instance belongs after the one that creates it.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Which managers come to exist when: each stands after everything that it reads.</summary>
public static class StartupChain
{
    /// <summary>
    /// An entry that goes through an Instance is a lambda, so that Instance is read when the step
    /// runs. Written as a bare method group, StoreManager.Instance.InitPurchases would read
    /// Instance while this array is being built, before StoreManager.Create has had its turn.
    /// Static methods without arguments have no such receiver and can stand as they are;
    /// GameData.Init needs a lambda for its argument.
    /// </summary>
    private static readonly StartupStep[] Steps =
    [
        new(
            "app state and clocks",
            FallbackAudioListener.Create,
            EscapeButtonHandler.Init,
            MainButtonKey.Init,
            SideKey.Init,
            KeyFocus.Init,
            AppStateEventDispatcher.Create,
            DateTimeStore.Init,
            ClockLeap.CheckDate,
            GameSessionInfo.Init,
            Connectivity.Create),
        new(
            "analytics",
            GameAnalytics.Init),
        new(
            "content",
            () => GameData.Init(force: false)),
        new(
            "games service",
            GameServices.Init),
        new(
            "saved game",
            iCloudEvents.Create,
            SaveManager.Create),
        new(
            "cars, races and player",
            CarManager.Create,
            RaceManager.Create,
            PlayerData.Load,
            Options.Load,
            ProfileData.Init,
            PopupManager.Init,
            SocialMedia.Init),
        new(
            "ladder",
            MultiplayerController.Init),
        new(
            "notifications",
            Notifications.Create),
        new(
            "career, offers and daily features",
            FreeFuelTimer.Create,
            TutorialManager.Create,
            AchievementManager.Create,
            PromotionManager.Create,
            MonsterOffersManager.Create,
            DailyRewardsManager.Create,
            DailyTasksManager.Create,
            LootboxManager.Create,
            Rater.Create,
            GameAnalytics.StartSession,
            GameEventsManager.Create),
        new(
            "store",
            StoreManager.Create),
        new(
            "distribution store",
            () => StoreManager.Instance.InitPurchases()),
        new(
            "ads",
            AdManager.Create),
        new(
            "offerwall",
            TapjoyManager.Create),
        new(
            "survey wall and remote configuration",
            TapResearchController.Create,
            RemoteConfig.Create),
    ];

    /// <summary>The owners of saved blocks in the order in which they read them again after the saved game was replaced.</summary>
    private static readonly StartupStep Reload = new(
        "reload",
        () => AchievementManager.Instance.Load(),
        () => CarManager.Instance.Load(),
        () => RaceManager.Instance.Load(),
        () => DailyManager.Instance.Load(),
        () => MultiplayerController.GetAllDataForTier(forceReload: false, lockDataIncrease: false),
        PlayerData.Reload,
        () => PlayFabManager.Instance.LoginSilently(),
        () => PromotionManager.Instance.Load(),
        () => MonsterOffersManager.Instance.Load(),
        ProfileData.Load,
        () => StoreManager.Instance.Reload(),
        () => TutorialManager.Instance.Load(),
        () => TutorialManager.Instance.RefreshTut(),
        () => DailyRewardsManager.Instance.Load(),
        () => DailyTasksManager.Instance.Load(),
        () => LootboxManager.Instance.Load(),
        () => GameEventsManager.Instance.Load(),
        GameAnalytics.Load,
        VersusManager.Reload,
        () => VevaroziredizController.Instance.Load(),
        () => FreeFuelTimer.Instance.Refresh(),
        PopupManager.ClearAll);

    /// <summary>
    /// Has to be called before the chain is started, as Global learns of the steps and of the
    /// reload only through this call.
    /// </summary>
    public static void Register() => Global.SetChain(Steps, Reload);
}
