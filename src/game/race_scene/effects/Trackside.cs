/*
 * Furnishes a track with effects that depend on its MapLook and on where the finish lies. AddTo is
 * the way in and places everything once; afterwards the added components run by themselves. Puffs
 * wait for a car to enter their trigger volume, the start steam removes itself after a while, the
 * arrows move by shifting their texture, and the dust travels with the player.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Adds what lives beside the road: puffs of air that passing cars set off, running arrows before the finish, and dust in the light.</summary>
internal static class Trackside
{
    private const float Barrier = 6.05f;
    private const float ArrowBoard = 80;
    private const int ArrowSteps = 8;

    private static readonly float[] PuffPlaces = [60, 150, 240, 330];

    private static readonly Texture Arrows = CreateArrows();

    public static void AddTo(SceneObject track, MapLook look, float finish)
    {
        foreach (var z in PuffPlaces)
        {
            AddPuffs(track, look, z);
        }
        AddStartSteam(track, look);
        if (look.Scenery == Scenery.Blocks)
        {
            FireBarrels.AddTo(track, finish);
        }
        // The board is 80 long and its middle lies 48 before the line, so it reaches from 88 to 8
        // before the finish.
        AddArrows(track, look, finish - (ArrowBoard * 0.6f));
        var air = new SceneObject("Dust", track.Transform);
        // Only the parent follows the player. The motes keep their own offset below it, which
        // would be lost if they carried the follower themselves.
        air.AddComponent<FollowPlayer>();
        var motes = new SceneObject("Motes", air.Transform);
        motes.Transform.LocalPosition = new Vector3(-2, 2.2f, 16);
        motes.AddComponent(CreateMotes(Color.Hex(look.LampRight)));
    }

    private static void AddPuffs(SceneObject track, MapLook look, float z)
    {
        var place = new SceneObject("Puffs", track.Transform);
        place.Transform.LocalPosition = new Vector3(0, 0, z);
        // Reaches 5 to either side of the middle and from the ground up to 2, so it ends short of
        // the barriers at 6.05.
        place.AddComponent(new TriggerVolume { Center = new Vector3(0, 1, 0), Size = new Vector3(10, 2, 1) });
        // Has to be on the same object as the volume, which the trigger looks up there once when
        // it starts. Without a volume it would subscribe to nothing and the puffs would never
        // play.
        place.AddComponent(new RaceAnimationTrigger
        {
            particleSystems = [AddPuff(place, look, -Barrier), AddPuff(place, look, Barrier)],
        });
    }

    private static ParticleSystem AddPuff(SceneObject place, MapLook look, float aside)
    {
        var puff = new SceneObject("Puff", place.Transform);
        // The puff rises 12 further on than the trigger, so it appears ahead of the car that sets
        // it off and not beside it.
        puff.Transform.LocalPosition = new Vector3(aside, 0.6f, 12);
        // Neither plays on enable nor loops: each Play from the trigger gives one puff. With 6 at
        // once and 22 a second for 0.8 seconds, that is about 23 particles.
        return puff.AddComponent(new ParticleSystem
        {
            Sprite = CarGlows.Smoke,
            PlaysOnEnable = false,
            IsLooping = false,
            Duration = 0.8f,
            Rate = 22,
            Burst = 6,
            StartColor = Tint(look).WithAlpha(0.8f),
            StartLifetime = ParticleRange.Between(1, 2),
            StartSpeed = ParticleRange.Between(1, 2.6f),
            StartSize = ParticleRange.Between(1, 1.8f),
            Spin = ParticleRange.Between(-40, 40),
            SizeOverLife = Curve.Smooth((0, 0.4f), (1, 1.8f)),
            AlphaOverLife = Curve.Smooth((0, 0), (0.2f, 1), (1, 0)),
        });
    }

    /// <summary>Steam that hangs over the line until the cars are long gone.</summary>
    private static void AddStartSteam(SceneObject track, MapLook look)
    {
        var steam = new SceneObject("Start steam", track.Transform);
        steam.Transform.LocalPosition = new Vector3(0, 0.3f, 16);
        steam.AddComponent(new ParticleSystem
        {
            Sprite = CarGlows.Smoke,
            Rate = 5,
            Area = new Vector3(15, 0.2f, 14),
            StartColor = Tint(look).WithAlpha(0.55f),
            StartLifetime = ParticleRange.Between(3, 5),
            StartSpeed = ParticleRange.Between(0.1f, 0.35f),
            StartSize = ParticleRange.Between(2.5f, 4),
            Spin = ParticleRange.Between(-12, 12),
            AlphaOverLife = Curve.Smooth((0, 0), (0.35f, 1), (1, 0)),
        });
        // Emission ends after 18 to 22 seconds. The destroyer then waits for the longest lifetime,
        // 5 seconds here, before it removes the object, so the last steam fades and does not
        // vanish.
        steam.AddComponent(new ParticleSystemDestroyer { minDuration = 18, maxDuration = 22 });
    }

    /// <summary>Boards of arrows that run along both barriers.</summary>
    /// <param name="z">Their middle.</param>
    public static void AddArrows(SceneObject track, MapLook look, float z)
    {
        // Side -1 is the left barrier and 1 the right; the step of 2 skips the middle.
        for (var side = -1; side <= 1; side += 2)
        {
            var board = new SceneObject("Arrows", track.Transform);
            board.Transform.LocalPosition = new Vector3(side * Barrier, 1.15f, z);
            // Seen from the road, the arrows run towards the finish on both sides.
            board.Transform.LocalEulerAngles = new Vector3(0, -90, 0);
            var renderer = board.AddComponent(new SpriteRenderer(new Sprite(Arrows))
            {
                Size = new Vector2(ArrowBoard, 0.5f),
                Color = Color.Hex(side < 0 ? look.EdgeLeft : look.EdgeRight).WithAlpha(0.75f),
                SharedMaterial = CarGlows.Light,
            });
            // One repeat for each unit of length makes a tile 1 by 0.5, the same two to one as the
            // 64 by 32 picture, so the arrows are not stretched. Change ArrowBoard and the repeats
            // follow. The scale is set through Material and not on CarGlows.Light, which other
            // effects use as well.
            renderer.Material.SetTextureScale("_MainTex", new Vector2(ArrowBoard, 1));
            // Eight offsets of an eighth make up a whole tile, after which the repeating picture
            // looks as it did at first, so the run has no visible jump. The rate of 16 covers two
            // such rounds.
            board.AddComponent(new AnimatedTextureOffsets { offsetSpeed = new Vector2(-1f / ArrowSteps, 0), fps = 2 * ArrowSteps });
        }
    }

    private static ParticleSystem CreateMotes(Color color) => new()
    {
        Sprite = CarGlows.Drop,
        SharedMaterial = CarGlows.Light,
        Rate = 45,
        Area = new Vector3(18, 4, 44),
        Spread = 180,
        StartColor = color.WithAlpha(0.35f),
        StartSpeed = ParticleRange.Between(0.1f, 0.5f),
        StartLifetime = ParticleRange.Between(1.2f, 2.2f),
        StartSize = ParticleRange.Between(0.02f, 0.045f),
        AlphaOverLife = Curve.Smooth((0, 0), (0.3f, 1), (0.7f, 1), (1, 0)),
    };

    /// <summary>
    /// Goes 45 percent of the way to white: a channel at 0 becomes 0.45 and one at 1 stays, so
    /// puffs and steam keep only a hint of the map's glow.
    /// </summary>
    private static Color Tint(MapLook look) => Color.Lerp(Color.Hex(look.Glow), Color.White, 0.45f);

    private static Texture CreateArrows()
    {
        var arrows = Texture.FromSvg(
            """
            <svg xmlns="http://www.w3.org/2000/svg" width="64" height="32">
              <path d="M14 3h13l14 13-14 13H14l14-13z" fill="#fff"/>
            </svg>
            """,
            "Arrows");
        // The boards repeat the picture 80 times and shift it, so coordinates run far beyond 0 to
        // 1. Clamped, they would smear its edge.
        arrows.Wrap = TextureWrap.Repeat;
        arrows.HasMipmaps = true;
        return arrows;
    }
}
