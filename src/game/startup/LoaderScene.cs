using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>The first picture of the game: its name over the night, a line of light that grows, and what the garage is busy with.</summary>
internal static class LoaderScene
{
    /// <summary>The loader stays until the menu behind it is ready.</summary>
    private static readonly Vector3 InFrontOfMenu = new(0, 0, -350);

    private static readonly TextStyle Name = TextStyles.Hero.Sized(150);

    private static readonly TextStyle ForeignName = TextStyles.Title.In(Palette.Soft);

    public static void Build()
    {
        MenuCamera.Create(Palette.Night);
        var waitLabel = Ui.Text("", TextStyles.Text.Sized(30));
        var percent = Ui.Text("0", TextStyles.Won);
        var main = new SceneObject("main").Transform;
        var line = new SceneObject("line").AddComponent(new LoadingLine
        {
            Main = main,
            Head = Ui.Picture(Art.Painted("light head", 64, 64, LightAt), 60, 60),
            Percent = percent,
            Width = Length.Fill,
        });

        var street = Ui.Picture(null, Length.Fill, Length.Fill, Color.White.WithAlpha(0));
        street.IsCovering = true;
        street.Object.AddComponent(new LoadingStreet { Picture = street });

        var korean = Ui.Text("보르타 런", ForeignName);
        var japanese = Ui.Text("ヴォルタ・ラン", ForeignName);
        // The loader shows the one that the player reads; the other's font is never opened.
        korean.Object.SetActive(false);
        japanese.Object.SetActive(false);

        var screen = Ui.Screen(
            "Loader",
            Ui.Block(Palette.Night, Length.Fill, Length.Fill),
            street,
            Ui.Surface(_ => Art.FadeDown(Palette.Night.WithAlpha(0.7f), Palette.Night.WithAlpha(0)))
                .Sized(Length.Fill, 330).At(Anchor.Top),
            Ui.Surface(_ => Art.FadeDown(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.92f)))
                .Sized(Length.Fill, 380).At(Anchor.Bottom),
            Ui.Row(52, Ui.Text("VORTA", Name), Ui.Text("RUN", Name.In(Palette.Act))).At(Anchor.Center, 0, 172),
            korean.At(Anchor.Center, 0, 60),
            japanese.At(Anchor.Center, 0, 60),
            Ui.Column(
                14,
                Ui.Row(8, waitLabel, Ui.Space(Length.Fill, 1), percent, Ui.Text("%", TextStyles.Text.In(Palette.Soft))).Sized(Length.Fill, Length.Hug),
                line).Sized(Length.Fill, Length.Hug).Padded((Margin, 80)).At(Anchor.Bottom));
        screen.Transform.LocalPosition = InFrontOfMenu;
        screen.Object.AddComponent(new Loader
        {
            waitLabel = waitLabel,
            bar = line.Object.AddComponent(new ProgressBar { mainBar = main }),
            koreanLogo = korean.Object,
            japaneseLogo = japanese.Object,
        });
    }

    /// <summary>The head of the line of light: a bright point in its glow.</summary>
    private static Color LightAt(float x, float y)
    {
        var distance = new Vector2((2 * x) - 1, (2 * y) - 1).Length();
        var glow = distance < 0.5f ? float.Lerp(0.55f, 0.14f, 2 * distance) : 0.28f * Math.Max(1 - distance, 0);
        var core = Math.Clamp((0.19f - distance) * 32, 0, 1);
        return Color.Lerp(Palette.Act.WithAlpha(glow), Palette.Headlight, core);
    }
}
