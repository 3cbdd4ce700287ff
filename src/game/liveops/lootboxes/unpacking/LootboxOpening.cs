/*
 * Plays the opening of a box as a coroutine, and supplies the light and the starting point for the
 * cards that follow. Play creates the box and its reflection, drops the box, shakes it three times
 * and springs the lid, with a wait after each step. Only the box is animated; OnLate copies its
 * pose to the reflection. RemoveBox lets the box fall away, while Clear destroys both and puts the
 * light out. Clear belongs before a second Play, which overwrites both references.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The moment in which a box falls onto the road, trembles, and bursts open in the light of the best it holds.</summary>
public sealed class LootboxOpening : Component
{
    /// <summary>How large one unit of the box's drawings is.</summary>
    private const float Unit = 1.9f;

    /// <summary>Degrees by which a box that stands is turned aside.</summary>
    private const float Aside = 26;

    private const float FallTime = 0.35f;
    private const float LeaveTime = 0.35f;
    private const float RaySeconds = 24;

    /// <summary>Where the middle of the box's floor stands.</summary>
    private static readonly Vector3 Ground = new(0, -180, 0);

    private static readonly Vector3 Above = new(0, 560, 0);

    private LootboxModel? lootboxPic;
    private LootboxModel? reflection;

    public required SpriteRenderer rays;
    public required SpriteRenderer glow;
    public required ParticleSystem sparks;
    public required UnpackingSounds sounds;

    /// <summary>Where things come out of the box.</summary>
    public Vector3 Mouth => Ground + new Vector3(0, 150, 0);

    /// <summary>
    /// Needs lootbox.data to be set. The waits add up to 1.96 seconds: 0.35 + 0.35 + 3 × 0.27 +
    /// 0.45.
    /// </summary>
    public IEnumerator Play(UnpackedLootbox lootbox)
    {
        var light = LootboxDropAnim.LightOf(lootbox);
        var box = lootboxPic = LootboxModel.Create(Transform, lootbox.data!, Unit);
        reflection = LootboxModel.Create(Transform, lootbox.data!, Unit, isMirrored: true);
        reflection.SetAlpha(0.22f);
        box.Transform.LocalPosition = Above;
        box.Transform.LocalMoveTo(Ground, FallTime).With(Ease.InCubic);
        // Turns from 104 to 26 degrees in 0.6 seconds, longer than the fall of 0.35, so the box is
        // still swinging round when it lands.
        Tweens.Run(4 * Aside, Aside, FallTime + 0.25f, angle => box.Turn = angle).With(Ease.OutCubic).OwnedBy(box);
        yield return Wait.Seconds(FallTime);
        sounds.PlayLanding();
        box.Transform.PunchScale(new Vector3(0.12f, -0.16f, 0), 0.4f, swings: 4);
        yield return Wait.Seconds(0.35f);

        glow.Color = light.WithAlpha(0);
        glow.FadeTo(0.9f, 0.8f).With(Ease.InQuad);
        // The lid lifts to 0.05, 0.1 and 0.15 in turn. Up and back takes 0.24 seconds, less than
        // the wait of 0.27, so each lift can start from a closed lid.
        for (var strength = 1; strength <= 3; strength++)
        {
            box.Transform.ShakePosition(new Vector3(5 * strength, 3 * strength, 0), 0.2f);
            Lift(box, 0.05f * strength, 0.12f).Loop(2, LoopKind.BackAndForth);
            sounds.PlayRattle();
            yield return Wait.Seconds(0.27f);
        }

        sounds.PlayBurst();
        ShowLight(light);
        sparks.StartColor = light;
        sparks.Emit(60);
        box.Transform.PunchScale(new Vector3(0.1f, 0.14f, 0), 0.35f, swings: 3);
        Lift(box, 1, 0.3f).With(Ease.OutBack);
        Tweens.Run(Aside, Aside / 2, 0.4f, angle => box.Turn = angle).With(Ease.OutCubic).OwnedBy(box);
        yield return Wait.Seconds(0.45f);
    }

    /// <summary>Lets rays of a colour shine behind the cards.</summary>
    public void ShowLight(Color light)
    {
        rays.ColorTo(light.WithAlpha(0.5f), 0.25f);
        glow.ColorTo(light.WithAlpha(0.7f), 0.25f);
    }

    public void RemoveBox()
    {
        if (lootboxPic is { } box)
        {
            // The tween keeps the box until it has left downwards, to 560 below the middle. The
            // field is cleared at once, which makes the next OnLate remove the reflection while
            // the box still falls.
            box.Transform.LocalMoveTo(-Above, LeaveTime).With(Ease.InCubic).OnComplete(box.Object.Destroy);
            lootboxPic = null;
        }
    }

    public void Clear()
    {
        lootboxPic?.Object.Destroy();
        reflection?.Object.Destroy();
        (lootboxPic, reflection) = (null, null);
        (rays.Color, glow.Color) = (rays.Color.WithAlpha(0), glow.Color.WithAlpha(0));
    }

    /// <summary>The road mirrors the box.</summary>
    protected override void OnLate()
    {
        if (reflection is not { } mirrored)
        {
            return;
        }
        if (!lootboxPic.IsAlive())
        {
            mirrored.Object.Destroy();
            reflection = null;
            return;
        }
        var (place, size) = (lootboxPic.Transform.LocalPosition, lootboxPic.Transform.LocalScale);
        // Mirrors the height about the ground at -180: a box at 560 has its image at -920, and on
        // landing the two meet at -180. A depth of 1 puts the image behind the box.
        mirrored.Transform.LocalPosition = new Vector3(place.X, (2 * Ground.Y) - place.Y, 1);
        // Copied without a flip, because isMirrored has already turned the body upside down.
        mirrored.Transform.LocalScale = size;
        (mirrored.Turn, mirrored.Openness) = (lootboxPic.Turn, lootboxPic.Openness);
    }

    protected override void OnCreated() =>
        rays.Transform.TurnBy(new Vector3(0, 0, 90), RaySeconds / 4).With(Ease.Linear).LoopForever();

    private ValueTween<float> Lift(LootboxModel box, float openness, float seconds) =>
        Tweens.Run(box.Openness, openness, seconds, value => box.Openness = value).OwnedBy(box);
}
