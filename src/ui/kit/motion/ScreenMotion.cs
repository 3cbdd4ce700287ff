using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets the parts of a screen come in from their own edges, one shortly after the other, and leave the same way.</summary>
public sealed class ScreenMotion : Component
{
    public const float TimeIn = 0.3f;
    public const float TimeOut = 0.18f;

    private const float Stagger = 0.04f;
    private const int MostSteps = 5;

    public void Enter()
    {
        GetComponent<ScreenLayout>()?.Refresh();
        var step = 0;
        foreach (var part in Parts)
        {
            var delay = Stagger * Math.Min(step++, MostSteps - 1);
            part.Slide = WayOut(part);
            Move(part, Vector2.Zero, TimeIn - delay).After(delay).With(Ease.OutQuint);
        }
    }

    public void Leave()
    {
        foreach (var part in Parts)
        {
            Move(part, WayOut(part), TimeOut).With(Ease.InCubic);
        }
    }

    /// <summary>Backgrounds that fill the screen stay where they are.</summary>
    private IEnumerable<Element> Parts => Transform.Children
        .Select(child => child.Object.GetComponent<Element>())
        .OfType<Element>()
        .Where(part => part.Width.Rule != LengthRule.Fill && part.Height.Rule != LengthRule.Fill);

    private Tween Move(Element part, Vector2 slide, float seconds)
    {
        var begin = part.Slide;
        return Tweens.Run(0, 1, seconds, progress => part.Slide = Vector2.Lerp(begin, slide, progress)).OwnedBy(this);
    }

    /// <summary>The way from a part's place to just beyond the edge on which it hangs; what hangs on none stays.</summary>
    private static Vector2 WayOut(Element part)
    {
        var side = part.Anchor - Anchor.Center;
        var beyond = (ScreenLayout.VisibleSize + part.Size) / 2;
        var place = part.Transform.LocalPosition - new Vector3(part.Slide, 0);
        return side.X != 0
            ? new Vector2((MathF.Sign(side.X) * beyond.X) - place.X, 0)
            : new Vector2(0, side.Y == 0 ? 0 : (MathF.Sign(side.Y) * beyond.Y) - place.Y);
    }
}
