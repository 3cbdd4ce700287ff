/*
 * Changes a material's colour only after HasColor has found the property; otherwise a warning is
 * logged and the material stays as it was.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Fades and greys materials.</summary>
public static class MaterialExtensions
{
    public static void SetAlpha(this Material material, float alpha)
    {
        if (HasColor(material, "alpha"))
        {
            material.Color = material.Color.WithAlpha(alpha);
        }
    }

    public static void SetGray(this Material material, float level)
    {
        if (HasColor(material, "color"))
        {
            // The current alpha is carried over, so greying a faded material doesn't make it
            // opaque.
            material.Color = new Color(level, level, level, material.Color.A);
        }
    }

    private static bool HasColor(Material material, string wanted)
    {
        var hasColor = material.HasProperty("_Color");
        if (!hasColor)
        {
            // The wanted word only tells the log which setter was refused.
            Log.Warning($"Trying to set {wanted} on a material without a color property");
        }

        return hasColor;
    }
}
