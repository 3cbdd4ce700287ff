using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>The street at night behind the main screen, with the player's car in the light of its lamps.</summary>
public sealed class MenuBackdrop : Component
{
    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);
}
