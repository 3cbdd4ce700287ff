/*
 * Holds a decal's id, name and image names, and loads its texture from the Decals resources when
 * asked.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One decal of the catalogue.</summary>
public sealed class DecalData
{
    /// <summary>The decal that stands for none.</summary>
    public const string NoneId = "1";

    public string id = NoneId;
    public string name = "None";
    public string? textureName;
    public string? iconName;

    public bool HasTextureDefined() => !string.IsNullOrEmpty(textureName);

    /// <summary>
    /// Null without a texture name, as in a new DecalData, so callers must expect it.
    /// </summary>
    public Texture? GetTexture() =>
        HasTextureDefined() ? GameEngine.Resources.Load<Texture>("Decals/" + textureName) : null;

    public override string ToString() => $"[DecalData: id={id}, name={name}, textureName={textureName}, iconName={iconName}]";
}
