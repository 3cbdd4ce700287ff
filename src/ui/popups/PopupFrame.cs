using System.Numerics;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>What all popups share: the dimmed screen behind them and the panel that carries them.</summary>
public static class PopupFrame
{
    private static readonly Vector2 WholeScreen = new(4000, 1000);
    private static readonly Material Glass = new(Shader.FrostedGlass, "Backdrop");

    public static readonly Func<float, Sprite> Panel = Art.Surface("popup", 14, Palette.Window, Palette.Window, 0.3f);

    /// <summary>Dims and blurs what lies behind, and keeps touches from it.</summary>
    public static SpriteRenderer AddBackdrop(SceneObject root)
    {
        var backdrop = new SceneObject("backdrop", root.Transform);
        backdrop.AddComponent<Backdrop>();
        backdrop.AddComponent(new BoxCollider { Size = new Vector3(WholeScreen, 1) });
        return backdrop.AddComponent(
            new SpriteRenderer(Art.White) { Size = WholeScreen, Color = Palette.Night.WithAlpha(0.74f), SharedMaterial = Glass });
    }

    /// <summary>Lets a popup ask one question, with the answers in a row below it.</summary>
    public static void AddQuestion(SceneObject root, string textId, float width, Element no, Element yes)
    {
        AddBackdrop(root);
        var question = Ui.Column(40, Ui.Text("", TextStyles.Title).Localized(textId), Ui.Row(20, no, yes)).Aligned(0.5f);
        AddPanel(root, question, width, 280);
    }

    /// <summary>Shows content on a panel in the middle of the popup.</summary>
    public static void AddPanel(SceneObject root, Element content, float width, Length height, float middle = 0) =>
        Put(Ui.Over(Ui.Surface(Panel), content).Sized(width, height), root.Transform, new Vector3(0, middle, -1));

    /// <summary>Puts a part with a layout of its own at a place; a smaller depth is nearer to the player.</summary>
    public static void Put(Element part, Transform parent, Vector3 place)
    {
        part.Object.AddComponent<ScreenLayout>();
        part.Transform.SetParent(parent);
        part.Transform.LocalPosition = place;
    }
}
