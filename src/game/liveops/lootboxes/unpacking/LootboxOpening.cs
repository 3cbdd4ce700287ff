using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

/// <summary>The moment in which a box falls onto the road, trembles, and bursts open in the light of the best it holds.</summary>
public sealed class LootboxOpening : Component
{
    private const float BoxWidth = 360;
    private const float FallTime = 0.35f;
    private const float LeaveTime = 0.35f;
    private const float RaySeconds = 24;

    private static readonly Vector3 Ground = new(0, -70, 0);
    private static readonly Vector3 Above = new(0, 560, 0);

    /// <summary>Where the box touches the wet road when it stands.</summary>
    private const float Floor = -207;

    private LootboxDisplay? lootboxPic;
    private LootboxDisplay? reflection;

    public required SpriteRenderer rays;
    public required SpriteRenderer glow;
    public required ParticleSystem sparks;
    public required UnpackingSounds sounds;

    /// <summary>Where things come out of the box.</summary>
    public Vector3 Mouth => Ground + new Vector3(0, 40, 0);

    public IEnumerator Play(UnpackedLootbox lootbox)
    {
        var light = LootboxDropAnim.LightOf(lootbox);
        var box = lootboxPic = LootboxDisplay.Create(BoxWidth);
        PopupFrame.Put(box, Transform, Above);
        box.Set(lootbox.data!);
        reflection = LootboxDisplay.Create(BoxWidth);
        PopupFrame.Put(reflection, Transform, -Above);
        reflection.Set(lootbox.data!);
        box.Transform.LocalMoveTo(Ground, FallTime).With(Ease.InCubic);
        yield return Wait.Seconds(FallTime);
        sounds.PlayLanding();
        box.Transform.PunchScale(new Vector3(0.12f, -0.16f, 0), 0.4f, swings: 4);
        yield return Wait.Seconds(0.35f);

        glow.Color = light.WithAlpha(0);
        glow.FadeTo(0.9f, 0.8f).With(Ease.InQuad);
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
            box.Transform.LocalMoveTo(-Above, LeaveTime).With(Ease.InCubic).OnComplete(box.Object.Destroy);
            lootboxPic = null;
        }
    }

    public void Clear()
    {
        lootboxPic?.Object.Destroy();
        lootboxPic = null;
        (rays.Color, glow.Color) = (rays.Color.WithAlpha(0), glow.Color.WithAlpha(0));
    }

    /// <summary>The road mirrors the box, the more faintly the higher it is.</summary>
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
        mirrored.Transform.LocalPosition = new Vector3(place.X, (2 * Floor) - place.Y, 1);
        mirrored.Transform.LocalScale = size with { Y = -size.Y };
        mirrored.Openness = lootboxPic.Openness;
        mirrored.Bottom.Color = Color.White.WithAlpha(0.3f);
        mirrored.Inside.Color = Color.Clear;
        mirrored.Top.Color = mirrored.Top.Color.WithAlpha(0.12f);
    }

    protected override void OnCreated() =>
        rays.Transform.TurnBy(new Vector3(0, 0, 90), RaySeconds / 4).With(Ease.Linear).LoopForever();

    private ValueTween<float> Lift(LootboxDisplay box, float openness, float seconds) =>
        Tweens.Run(box.Openness, openness, seconds, value => box.Openness = value).OwnedBy(box);
}
