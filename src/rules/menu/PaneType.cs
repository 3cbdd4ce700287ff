/*
 * Tells IMenu.Show which screen to open and IMenu.CurrentPane which one is seen. Main is 0, the
 * enum's default, so a closed menu is reported as null instead.
 */
namespace VortaRun.Rules;

/// <summary>The full-screen screens of the menu.</summary>
public enum PaneType
{
    Main = 0,
    Gallery = 1,
    Profile = 2,
    Options = 3,
    CarShop = 4,
    Upgrades = 5,
    Customize = 6,
    Garage = 7,
    RaceMap = 8,
    Shop = 9,
    Mechanic = 10,
    Results = 11,
    Daily = 12,
    BossCar = 13,
    SocialRewards = 14,
    Versus = 15,
    DailyRewards = 16,
    DailyTasks = 17,
    GameEvents = 18,
    Vevarozirediz = 19,
    Minigame = 20,
    BetweenVipPane = 21,
    SpecialRacesPane = 22,
    Blueprints = 23,
    CombiningLootbox = 24,
}
