/*
 * Rewrites a colour with a new alpha; SetMaterialAlpha checks for no colour property, so the
 * caller must know there is one.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Fades what is drawn.</summary>
public static class RendererExtensions
{
    public static void SetMaterialAlpha(this Renderer renderer, float alpha) =>
        renderer.Material.Color = renderer.Material.Color.WithAlpha(alpha);

    public static void SetSpriteAlpha(this SpriteRenderer renderer, float alpha) =>
        renderer.Color = renderer.Color.WithAlpha(alpha);
}
