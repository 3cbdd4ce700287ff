using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

/// <summary>Brings to the open menu what friends, rivals and the operators cause.</summary>
internal sealed class OnlineNews(MenuControl menu) : Component
{
    protected override void OnEnabled()
    {
        Rater.AskedEvent.Add(ShowRater);
        MultiplayerController.RivalsChangedEvent.Add(RefreshMap);
    }

    protected override void OnDisabled()
    {
        Rater.AskedEvent.Remove(ShowRater);
        MultiplayerController.RivalsChangedEvent.Remove(RefreshMap);
    }

    private void ShowRater(bool isImproved) => (isImproved ? menu.improvedRaterWindow : menu.raterWindow)?.Show();

    private void RefreshMap() => (menu.mapPane as MapPane)?.RefreshMultiplayerStatus();
}
