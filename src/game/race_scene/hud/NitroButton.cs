/*
 * Swaps the picture of the nitro button between released, pressed and used up; PictureButton calls
 * ShowFace on touches.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lights the nitro, once in a race.</summary>
public sealed class NitroButton : PictureButton
{
    public required Sprite pressedSprite { get; init; }

    public required Sprite releasedSprite { get; init; }

    public required Sprite inactiveSprite { get; init; }

    public void SetState() => ShowFace();

    public void SetDisabled()
    {
        // PictureButton then ignores new touches and draws nothing on release, so the inactive
        // picture stays.
        pressable = false;
        underlay.Sprite = inactiveSprite;
    }

    protected override void ShowFace() => underlay.Sprite = isPressed ? pressedSprite : releasedSprite;
}
