using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What a light over the sign of something new would need; the sign moves without one.</summary>
public sealed class NewFeatureIndicatorShine : Component
{
    public float progress;
    public SpriteRenderer? spriteRenderer;
    public Transform? other;
    public Material? shineMat;
}
