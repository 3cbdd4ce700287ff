using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>An element with buttons of its own, which all scroll the list they lie on.</summary>
public sealed class ScrollListItem : Component
{
    public RollerButton[] scrollListButtons = [];

    public void InitButtons(Roller roller) => Array.ForEach(scrollListButtons, button => button.roller = roller);
}
