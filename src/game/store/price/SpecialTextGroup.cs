using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One line in place of a price: why something cannot be bought yet.</summary>
public sealed class SpecialTextGroup : Component
{
    public required Label displayButtonText;

    public void SetActive(bool active) => Object.SetActive(active);
}
