using System.Numerics;

namespace ZLT.Localization;

/// <summary>A text in the player's language that stands in the scene and is sized by its scale.</summary>
public sealed class TMLocalizedLabel : LocalizedLabel
{
    private Vector2? referenceSize;

    protected override void ApplySize(float sizeMod)
    {
        var transform = display.Transform;
        referenceSize ??= new(transform.LocalScale.X, transform.LocalScale.Y);
        transform.LocalScale = new(sizeMod * referenceSize.Value, 0);
    }
}
