namespace VortaRun.Game;

/// <summary>Puts the screens of the daily features into the menu scene.</summary>
public static class DailyScreens
{
    public static void AddTo(MenuControl menu)
    {
        menu.dailyPane = DailyScreen.Build();
        menu.dailyRewardsPane = DailyRewardsScreen.Build();
        menu.dailyTasksPane = DailyTasksScreen.Build();
        menu.dailyVevarozirediz = DailyVevaroziredizScreen.Build();
    }
}
