using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Core;

/// <summary>Ends the way into the game for a withdrawn version: it only leads to the place of a newer one.</summary>
public sealed class ForceVersionPopup : Component
{
    public const string Path = "Prefabs/ForceVersionPopup";

    /// <summary>The page of the game's store.</summary>
    public string url = "";

    public void ButtonPressed() => GameEngine.Pages.Open(url);
}
