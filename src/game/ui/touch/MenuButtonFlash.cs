using VortaRun.Engine;

namespace VortaRun.Game.UI;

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

    public override void OnPress() => SetBrightness(PressedBrightness);

    public override void OnRelease() => SetBrightness(1);

    private void SetBrightness(float brightness)
    {
        foreach (var sprite in sprites)
        {
            sprite.Material.Set("_ColorAmp", brightness);
        }
    }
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
