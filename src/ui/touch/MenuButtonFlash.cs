using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>What lights a button up while it is held.</summary>
public abstract class MenuButtonFlashBase : Component
{
    public virtual void OnPress()
    {
    }

    public virtual void OnRelease()
    {
    }
}

/// <summary>Makes the button's pictures brighter while it is held.</summary>
public class MenuButtonFlashSprite : MenuButtonFlashBase
{
    private const float PressedBrightness = 1.3f;

    public SpriteRenderer[] sprites = [];

    public override void OnPress() => Array.ForEach(sprites, sprite => SetBrightness(sprite, isPressed: true));

    public override void OnRelease() => Array.ForEach(sprites, sprite => SetBrightness(sprite, isPressed: false));

    internal static void SetBrightness(SpriteRenderer sprite, bool isPressed) =>
        sprite.Material.Set("_ColorAmp", isPressed ? PressedBrightness : 1);
}

/// <summary>Makes the pictures of a laid out button brighter while it is held.</summary>
public sealed class MenuButtonFlashImage : MenuButtonFlashBase
{
    public Picture[] images = [];

    public override void OnPress() => SetBrightness(isPressed: true);

    public override void OnRelease() => SetBrightness(isPressed: false);

    private void SetBrightness(bool isPressed) =>
        Array.ForEach(images, image => MenuButtonFlashSprite.SetBrightness(image.Renderer, isPressed));
}

/// <summary>Shows pictures only while the button is held.</summary>
public sealed class MenuButtonFlashEnable : MenuButtonFlashSprite
{
    public override void OnPress() => Show(true);

    public override void OnRelease() => Show(false);

    private void Show(bool isShown)
    {
        foreach (var sprite in sprites)
        {
            sprite.Enabled = isShown;
        }
    }
}

/// <summary>Lets a drawn part of a screen show by its own looks that it is held.</summary>
public sealed class PressedLook : MenuButtonFlashBase
{
    public override void OnPress() => GetComponent<Pressable>()?.ShowPressed(true);

    public override void OnRelease() => GetComponent<Pressable>()?.ShowPressed(false);
}
