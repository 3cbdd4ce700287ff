using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>The words in which screens are written: each call makes one part, parts stand inside each other.</summary>
public static partial class Ui
{
    /// <summary>The root of a screen; what is in it hangs on the window's edges.</summary>
    public static Pile Screen(string name, params ReadOnlySpan<Element> parts)
    {
        var screen = Over(parts);
        screen.Object.Name = name;
        screen.Width = Length.Fill;
        screen.Height = Length.Fill;
        screen.Object.AddComponent<ScreenLayout>();
        return screen;
    }

    /// <summary>Parts over each other, each on its anchor.</summary>
    public static Pile Over(params ReadOnlySpan<Element> parts) => Fill(new Pile(), "layers", parts);

    public static Stack Row(float gap, params ReadOnlySpan<Element> parts) => Fill(new Stack { Gap = gap }, "row", parts);

    /// <summary>Parts below each other, flush left unless aligned otherwise.</summary>
    public static Stack Column(float gap, params ReadOnlySpan<Element> parts) =>
        Fill(new Stack { Gap = gap, IsColumn = true, Alignment = 0 }, "column", parts);

    public static Label Text(string text, TextStyle style)
    {
        var label = Make(new Label { Style = style }, "text");
        label.Text = text;
        return label;
    }

    public static Picture Icon(string name, float size, Color? tint = null) =>
        Picture(ArtFiles.Icon(name), size, size, tint);

    public static Picture Picture(Sprite? sprite, Length width, Length height, Color? tint = null) =>
        Make(new Picture { Sprite = sprite, Width = width, Height = height, Color = tint ?? Color.White }, "picture");

    /// <summary>A background as large as its surroundings, drawn for their height.</summary>
    public static Surface Surface(Func<float, Sprite> art) =>
        Make(new Surface { Art = art, Width = Length.Fill, Height = Length.Fill }, "surface");

    /// <summary>A background in one colour, with round corners.</summary>
    public static Surface Round(float radius, Color color)
    {
        var surface = Surface(_ => Art.Round(radius));
        surface.Color = color;
        return surface;
    }

    /// <summary>A plain rectangle in one colour.</summary>
    public static Surface Block(Color color, Length width, Length height)
    {
        var block = Surface(_ => Art.White).Sized(width, height);
        block.Color = color;
        return block;
    }

    /// <summary>Room without anything in it.</summary>
    public static Pile Space(Length width, Length height) => Make(new Pile { Width = width, Height = height }, "space");

    /// <summary>Hangs a part on a point of its surroundings, moved right and up.</summary>
    public static T At<T>(this T box, Vector2 anchor, float x = 0, float y = 0) where T : Element
    {
        box.Anchor = anchor;
        box.Offset = new Vector2(x, y);
        return box;
    }

    public static T Sized<T>(this T box, Length width, Length height) where T : Element
    {
        box.Width = width;
        box.Height = height;
        return box;
    }

    public static T Wide<T>(this T box, Length width) where T : Element
    {
        box.Width = width;
        return box;
    }

    public static T Padded<T>(this T box, Insets padding) where T : Element
    {
        box.Padding = padding;
        return box;
    }

    public static T Aligned<T>(this T stack, float alignment) where T : Stack
    {
        stack.Alignment = alignment;
        return stack;
    }

    public static T Named<T>(this T box, string name) where T : Element
    {
        box.Object.Name = name;
        return box;
    }

    /// <summary>Leaves a part out until something shows it.</summary>
    public static T Hidden<T>(this T box, bool isHidden = true) where T : Element
    {
        box.Object.SetActive(!isHidden);
        return box;
    }

    private static T Fill<T>(T group, string name, ReadOnlySpan<Element> parts) where T : Group
    {
        Make(group, name);
        foreach (var part in parts)
        {
            part.Transform.SetParent(group.Transform);
        }
        return group;
    }

    private static T Make<T>(T box, string name) where T : Element => new SceneObject(name).AddComponent(box);
}
