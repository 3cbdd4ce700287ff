using VortaRun.Engine;

namespace ZLT.Localization;

/// <summary>The materials that show a font's letters.</summary>
public sealed class LocalizationFontMaterials
{
    public Material[] materials = [];

    public void SetFontTexture(Texture tex)
    {
        foreach (var material in materials)
        {
            material.MainTexture = tex;
        }
    }
}
