using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds what the player does with the car on the stage: turn it, and go on to the next one.</summary>
internal static class StageControls
{
    private const float BehindButtons = 5;

    /// <summary>Further in, an arrow stands on the car of a narrow screen, unless it is lower.</summary>
    private const float FarthestIn = 200;

    /// <summary>Lets a finger on the free part of a screen turn the car.</summary>
    public static void AddDragArea(Element screen, CarShowcase showcase)
    {
        var area = new SceneObject("turn the car", screen.Transform);
        area.Transform.LocalPosition = new Vector3(0, 0, BehindButtons);
        area.AddComponent(new BoxCollider { Size = new Vector3(4000, 2 * ScreenLayout.HalfHeight, 1) });
        area.AddComponent(new CarShowcaseDragger { carShowcase = showcase });
    }

    /// <summary>Round arrows at the left and the right of the car.</summary>
    /// <param name="right">Free room between the right arrow and the edge of the screen.</param>
    public static Pile Arrows(float right, out OptionCycler cycler)
    {
        var (back, next) = (Arrow("back").At(Anchor.Left, 40), Arrow("next").At(Anchor.Right, -right));
        var height = right > FarthestIn && !ScreenLayout.IsWide ? -130 : 20;
        var arrows = Ui.Over(back, next).Sized(Length.Fill, 68).At(Anchor.Center, 0, height);
        cycler = arrows.Object.AddComponent(new OptionCycler { previousArrow = back.Icon, nextArrow = next.Icon });
        back.Object.AddComponent(new SideKey { Key = Key.Left });
        next.Object.AddComponent(new SideKey { Key = Key.Right });
        back.Calls(cycler.PreviousButtonPressed, "cycle_car");
        next.Calls(cycler.NextButtonPressed, "cycle_car");
        return arrows;
    }

    /// <summary>Colours between two arrows.</summary>
    public static Stack Swatches(out OptionCycler cycler, out ColorPicker swatches)
    {
        var (back, next) = (Ui.IconButton("back", 28, Palette.Headlight), Ui.IconButton("next", 28, Palette.Headlight));
        var row = Ui.Row(4, back, ColorPicker.Build(out swatches), next);
        cycler = row.Object.AddComponent(new OptionCycler { previousArrow = back.Icon, nextArrow = next.Icon });
        back.Calls(cycler.PreviousButtonPressed, "change_color");
        next.Calls(cycler.NextButtonPressed, "change_color");
        return row;
    }

    private static IconButton Arrow(string icon)
    {
        var arrow = Ui.IconButton(icon, 34, Palette.Headlight).Sized(68, 68);
        arrow.Insert(0, Ui.Picture(Art.Disc, 68, 68, Palette.Night.WithAlpha(0.6f)));
        return arrow;
    }
}
