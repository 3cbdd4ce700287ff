/*
 * Pairs scene names with actions that put one popup over a freshly built menu. Most entries hand
 * Show a delegate, which runs only after the sample player and the menu exist. The question before
 * quitting is an object of the menu itself, so it is switched on there instead of being created
 * through PopupManager.
 */
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Popups of every form over the menu.</summary>
internal static class PopupSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("popup-plain", () => Show(() => PopupManager.CreateBuyUpgradePopup(CurrencyType.Cash, 12345, null))),
        ("popup-untitled", () => Show(() => PopupManager.CreateNoVideoPopup(null))),
        ("popup-character", () => Show(() => PopupManager.CreateLowFuelDailyPopup(null, null))),
        ("popup-character-big", () => Show(() => PopupManager.CreateRaceImpossiblePopup("popup_race_impossible_buy", "popup_car_buy", null, null))),
        ("popup-no-funds", () => Show(() =>
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null, null, false, isOverriden: true, null))),
        ("popup-restart", () => Show(() => PopupManager.CreateRestartEventRaceForGoldPopup(null, null))),
        ("popup-buttons", () => Show(ShowButtons)),
        ("popup-saves", () => Show(() => DistributedPrefs.SaveConflictDetected("""{"Main":{"player":"1","playerlevel":"38","totalraces":"1204"}}"""))),
        ("popup-quit", ShowQuestionBeforeQuitting),
    ];

    private static void Show(Action open)
    {
        SamplePlayer.Create();
        MenuScene.Build();
        // Runs in the same call as the build, with no frame between, unlike sheets that wait in a
        // visitor component.
        open();
    }

    private static void ShowQuestionBeforeQuitting()
    {
        SamplePlayer.Create();
        // Needs the MenuControl that Build returns, which Show does not pass on to its delegate;
        // hence a method of its own.
        MenuScene.Build().quitConfirmPopup!.SetActive(true);
    }

    private static void ShowButtons()
    {
        // Starts from a popup without content and fills it by hand, which allows three button
        // variants side by side. Init comes before the texts and buttons are set.
        var popup = PopupManager.GetCleanPopup();
        popup.Init(null);
        popup.SetLabel("popup_skip_delivery_label");
        popup.SetBody("popup_skip_delivery");
        popup.SetButtons(
            new PopupButtonParams(PopupButtonVariant.Green, null, true, "popup_ok"),
            new PopupButtonParams(PopupButtonVariant.Delivery, null, true, "[gold] 120"),
            new PopupButtonParams(PopupButtonVariant.ADS, null, true, "popup_sure"));
    }
}
