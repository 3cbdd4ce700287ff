using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Darkens the edges of a 3D picture so that texts over it can be read.</summary>
public static class Shade
{
    private const float UsualWidth = 1365;

    /// <summary>The same for a 3D picture that darkens by itself, behind its cars; a wide picture has more light beside them.</summary>
    public static Vector3 Behind(float left, float right, float below) =>
        new Vector3(left, right, 0) / Math.Min(ScreenLayout.VisibleSize.X, UsualWidth) + new Vector3(0, 0, below / ScreenLayout.VisibleSize.Y);

    /// <param name="width">On a screen of usual width; a narrower one leaves less to the shade.</param>
    public static Surface Left(float width) => Side("left", 0, 1).Sized(Narrowed(width), Length.Fill).At(Anchor.Left);

    /// <param name="width">As for the left side.</param>
    public static Surface Right(float width) => Side("right", 1, 0).Sized(Narrowed(width), Length.Fill).At(Anchor.Right);

    public static Surface Bottom(float height) => Ui.Surface(_ => Draw("bottom", 0, 1, 0, 0)).Sized(Length.Fill, height).At(Anchor.Bottom);

    /// <summary>Lets the whole picture stand back behind a screen full of things.</summary>
    public static Surface Everywhere(float strength) => Ui.Block(Palette.Night.WithAlpha(strength), Length.Fill, Length.Fill);

    private static float Narrowed(float width) => width * Math.Min(1, ScreenLayout.VisibleSize.X / UsualWidth);

    private static Surface Side(string name, int from, int to) => Ui.Surface(_ => Draw(name, from, 0, to, 0));

    private static Sprite Draw(string name, int x1, int y1, int x2, int y2) => Art.Drawing("shade " + name, 64, 64, () => $"""
        <defs><linearGradient id="s" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}">
          <stop offset="0" stop-color="{Art.Hex(Palette.Night)}" stop-opacity=".92"/>
          <stop offset=".55" stop-color="{Art.Hex(Palette.Night)}" stop-opacity=".5"/>
          <stop offset="1" stop-color="{Art.Hex(Palette.Night)}" stop-opacity="0"/></linearGradient></defs>
        <rect width="64" height="64" fill="url(#s)"/>
        """);
}
