using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A popup in which somebody speaks to the player.</summary>
public class CharacterPopup : Popup
{
    private const float BigPictureScale = 1.6f;

    private static readonly Vector3 BigPicturePlace = new(0, -42, 0);

    public SpriteRenderer? pic;

    /// <summary>Shines on the panel in the colour of the character's own light.</summary>
    public Picture? light;

    /// <summary>Shows the big picture of a character in place of the one before.</summary>
    public void SetPic(string spriteName)
    {
        if (pic == null)
        {
            return;
        }
        pic.Transform.DestroyAllChildren();
        if (light != null && Portraits.FindLight(spriteName) is { } color)
        {
            light.Color = color;
        }
        if (MenuSprites.GetBigCharacterTemplate(spriteName) is { } template)
        {
            var picture = CreationHelper.SpawnLocal(template, pic.Transform, BigPicturePlace);
            picture.Transform.LocalScale = new Vector3(BigPictureScale);
        }
    }

    public void SetPic(Sprite sprite)
    {
        if (pic != null)
        {
            pic.Sprite = sprite;
        }
    }
}
