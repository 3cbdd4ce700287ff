/*
 * Takes the halo's active state as the record that the knob is held: a press lights it only while
 * menu input is enabled, and drags and releases count only while it is lit.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A drawn slider: the track fills up to the knob, which glows while it is held.</summary>
public sealed class SliderControl : MenuSlider
{
    public required ProgressBar Fill { get; init; }

    public required Picture Halo { get; init; }

    public override void OnTouchDown()
    {
        if (MenuInput.Enabled)
        {
            Halo.Object.SetActive(true);
            SetPosFromInput(Input.Pointer);
        }
    }

    public override void OnTouchDrag()
    {
        if (Halo.Object.IsActive)
        {
            base.OnTouchDrag();
        }
    }

    public override void OnTouchUp()
    {
        if (Halo.Object.IsActive)
        {
            base.OnTouchUp();
            Halo.Object.SetActive(false);
        }
    }

    public override void Refresh()
    {
        // Keeps the bar between empty and full; a Progress of 1.2 fills it as 1.
        Fill.Set(Math.Clamp(Progress, 0, 1));
        base.Refresh();
    }
}
