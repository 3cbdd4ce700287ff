/*
 * Connects static events to the menu's windows and map, but only while this component is enabled.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Brings to the open menu what friends, rivals and the operators cause.</summary>
internal sealed class OnlineNews(MenuControl menu) : Component
{
    /// <summary>
    /// Each handler added here needs its counterpart in OnDisabled, or the static event would keep
    /// calling into a menu that is gone.
    /// </summary>
    protected override void OnEnabled()
    {
        Rater.AskedEvent.Add(ShowRater);
        MultiplayerController.RivalsChangedEvent.Add(RefreshMenuMap);
        KeyCodes.NewsEvent.Add(OfferCar);
    }

    protected override void OnDisabled()
    {
        Rater.AskedEvent.Remove(ShowRater);
        MultiplayerController.RivalsChangedEvent.Remove(RefreshMenuMap);
        KeyCodes.NewsEvent.Remove(OfferCar);
    }

    private void ShowRater(bool isImproved) => (isImproved ? menu.improvedRaterWindow : menu.raterWindow)?.Show();

    private void RefreshMenuMap() => (menu.mapPane as MapPane)?.RefreshMultiplayerStatus();

    /// <summary>
    /// News is dropped silently when the pane or its window doesn't exist.
    /// </summary>
    private void OfferCar(string news) => (menu.mainPane as MainPane)?.socialPromotionWindow?.Offer(news);
}
