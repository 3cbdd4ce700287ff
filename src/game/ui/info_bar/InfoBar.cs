using VortaRun.Engine;
using VortaRun.Game.UI;

namespace Menu.PlayerInfo;

/// <summary>The bar along the top of the menu: the player's car, money, level and fuel, and the way back.</summary>
public sealed partial class InfoBar : NamespacedComponent
{
    private static readonly PerRun<InfoBar?> Live = new(() => null);

    public required SceneObject backButton;
    public SceneObject? xmasChain;

    /// <summary>The tier that the race map showed last.</summary>
    public int currentRaceTier = 1;

    /// <summary>The bar in use.</summary>
    public static InfoBar? instance => Live.Value.IsAlive() ? Live.Value : null;

    public void Init() => Live.Value = this;

    public void Toggle(bool enable) => Object.SetActive(enable);

    public void ToggleBackButton(bool enable) => backButton.SetActive(enable);

    /// <summary>Sets the name by which the tutorial allows or forbids the back button.</summary>
    public void SetBackButtonActionName(string name) => backButton.GetComponent<MenuButton>()!.actionName = name;

    public void SetXmas(bool xmasEnabled) => xmasChain?.SetActive(xmasEnabled);
}
