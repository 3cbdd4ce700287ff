using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>
/// Tells presses that were meant for something else. A press means what its hand could see: not what has appeared this very moment,
/// and not what has come under a hand that was pressing there already. Whoever goes on pressing gets on as soon as there was time to
/// look; only what binds the player waits until the hand has rested.
/// </summary>
internal static class HastyPresses
{
    private const double Glance = 0.3;
    private const double Look = 0.8;

    /// <summary>How far repeated presses lie apart, in parts of the screen's height.</summary>
    private const float SamePlace = 0.08f;

    /// <summary>Every other finger is a key, which always lies in the same place.</summary>
    private const int Mouse = 0;

    private static readonly PerRun<Press?> Last = new(() => null);

    /// <summary>Takes note of a press, be it on nothing, and lets it count unless it came too soon.</summary>
    public static bool TryAccept(Component? target, int finger, Vector2 place)
    {
        var now = GameEngine.Time.UnscaledNow;
        var part = target?.Object.GetComponent<Pressable>();
        var press = new Press(target, finger, place, now, CameAt: null);
        if (Last.Value is { } last && press.Continues(last))
        {
            press = press with { CameAt = target == last.Target ? last.CameAt : last.Time };
        }
        Last.Value = press;
        var isHasty = part is { Press: not PressKind.Chooses }
            && (now - part.AppearedAt < Glance
                || (press.CameAt is { } cameAt && (part.Press != PressKind.LeadsOn || now - cameAt < Look)));
        if (isHasty)
        {
            Log.Info($"Pressed too soon: {part!.Object.Name}");
        }
        return !isHasty;
    }

    /// <summary>The hand has chosen where it presses next, so that is what it means.</summary>
    public static void Forget() => Last.Value = null;

    /// <param name="CameAt">When the target came under the hand; nothing if the hand came to the target.</param>
    private sealed record Press(Component? Target, int Finger, Vector2 Place, double Time, double? CameAt)
    {
        public bool Continues(Press last) =>
            Time - last.Time < Look
            && Finger == last.Finger
            && (Finger != Mouse || Vector2.Distance(Place, last.Place) < SamePlace * Screen.Height);
    }
}
