/*
 * Shows two independent flags, on and usable, in one drawing: both setters go through ChangeState,
 * and ShowState derives the whole look from the two fields.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A switch that is on or off.</summary>
public sealed class Toggle : Pressable
{
    /// <summary>
    /// With the sizes from Ui.Toggle the knob keeps 5 units to the track's end: 42 - 21 - 16.
    /// </summary>
    private const float KnobWay = 21;

    private bool isOn;
    private bool isUsable = true;

    public required Surface Track { get; init; }

    public required Picture Knob { get; init; }

    public bool IsOn
    {
        get => isOn;
        set => ChangeState(ref isOn, value);
    }

    /// <summary>Whether the switch can be moved at all.</summary>
    public bool IsUsable
    {
        get => isUsable;
        set => ChangeState(ref isUsable, value);
    }

    protected override void ShowState(float seconds)
    {
        var place = isOn ? KnobWay : -KnobWay;
        // Offset takes the final place at once, so a layout during the slide works from the new
        // side, not the old one.
        Knob.Offset = Knob.Offset with { X = place };
        Knob.Transform.LocalMoveXTo(place, seconds).With(Ease.OutCubic);
        Knob.Color = isUsable ? Palette.Headlight : Palette.Muted;
        // Unusable wins over on; only the knob's side then still tells on from off.
        Track.Renderer.ColorTo(!isUsable ? Palette.Disabled : isOn ? Palette.Fine : Palette.Line, seconds).With(Ease.OutCubic);
    }
}
