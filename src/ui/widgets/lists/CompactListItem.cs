using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>One picture of a compact list.</summary>
public sealed class CompactListItem : Component
{
    private const float DimmedAlpha = 0.5f;

    public SpriteRenderer? pic;

    /// <summary>From the middle of an item to that of the next.</summary>
    public float width = 50;

    public string itemId = "";

    private CompactList? control;

    public void Setup(CompactList control, string itemId) => (this.control, this.itemId) = (control, itemId);

    public void Toggle(bool itemEnabled) => pic?.SetSpriteAlpha(itemEnabled ? 1 : DimmedAlpha);

    public void PressedAction() => control?.ItemPressed(itemId);
}
