/*
 * Builds the finish gantry and drives its lamps. The two meshes and the frame's material are made
 * once and shared, while each gantry owns the material of its lamps, so lighting one leaves others
 * dark. AddTo is the way in: it adds the component, hangs frame and lamps below the line and dims
 * the lamps, which then wait for Answer.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The gantry over the finish line: two posts, a chequered beam, and a row of lamps that answer the first car.</summary>
public sealed class FinishGantry : Component
{
    private const float Aside = 6.6f;
    private const float BeamFoot = 5.5f;
    private const float Square = 0.6f;
    private const int Rows = 2;
    private const int LampCount = 9;
    private const float LampStrength = 6;

    /// <summary>What the lamps shine with while they wait.</summary>
    private const float Dimmed = 0.05f;

    /// <summary>
    /// Answer runs a value from 0 to 5 over 5 x 0.09 = 0.45. Within each whole step the lamps are
    /// bright up to 0.6 and dim after it; on reaching 5 they stay bright.
    /// </summary>
    private const float FlashTime = 0.09f;
    private const int Flashes = 5;

    private static readonly ByteColor Metal = new(74, 82, 94), Dark = new(16, 19, 24), Pale = new(214, 218, 222);
    private static readonly Material Frame = new(Shader.Solid, "Gantry");
    /// <summary>
    /// Static fields are set in the order they are written, and BuildFrame reads the colours above,
    /// so this line must stay below them; otherwise the meshes would get default colours.
    /// </summary>
    private static readonly Mesh FrameMesh = BuildFrame(), LampMesh = BuildLamps();

    private readonly Material lamps = new(Shader.Light, "Gantry lamps");

    public static FinishGantry AddTo(SceneObject line)
    {
        var gantry = line.AddComponent<FinishGantry>();
        new SceneObject("Gantry", line.Transform).AddComponent(new MeshRenderer { Mesh = FrameMesh, SharedMaterial = Frame });
        new SceneObject("Lamps", line.Transform).AddComponent(new MeshRenderer { Mesh = LampMesh, SharedMaterial = gantry.lamps });
        gantry.Shine(Dimmed);
        return gantry;
    }

    /// <summary>The lamps flash white and stay lit.</summary>
    public void Answer() =>
        Tweens.Run(0, Flashes, Flashes * FlashTime, time => Shine(time % 1 < 0.6f || time >= Flashes ? 1 : Dimmed)).Unscaled().OwnedBy(this);

    /// <summary>
    /// The shared mesh holds LampStrength in its texture points, so one gantry's brightness is
    /// changed through its own material instead.
    /// </summary>
    private void Shine(float strength) => lamps.Color = new Color(strength, strength, strength);

    private static Mesh BuildFrame()
    {
        var builder = new MeshBuilder { TexturePoint = new Vector2(0.3f, 0), Color = Metal };
        for (var side = -1; side <= 1; side += 2)
        {
            var x = side * Aside;
            builder.AddBox(new(x - 0.2f, 0, -0.5f), new(x + 0.2f, BeamFoot + (Rows * Square) + 0.3f, -0.2f));
            builder.AddBox(new(x - 0.2f, 0, 0.2f), new(x + 0.2f, BeamFoot + (Rows * Square) + 0.3f, 0.5f));
            for (var y = 1f; y < BeamFoot; y += 1.1f)
            {
                builder.AddBox(new(x - 0.1f, y, -0.2f), new(x + 0.1f, y + 0.12f, 0.2f));
            }
        }
        builder.Color = Dark;
        builder.AddBox(new(-Aside, BeamFoot, -0.25f), new(Aside, BeamFoot + (Rows * Square), 0.25f));
        // The lamps hang before it; from below they would cut pieces out of pale squares.
        builder.AddBox(new(-Aside, BeamFoot - 0.06f, -0.28f), new(Aside, BeamFoot, 0.28f));
        // The squares shine a little, so that the line is known from afar.
        (builder.Color, builder.TexturePoint) = (Pale, new Vector2(0, 0.35f));
        // 13.2 / 0.6 gives 22 columns with one pale square each, in the lower row for even columns
        // and the upper for odd ones; the dark beam shows through as the other squares. At 0.27
        // they stand out from the beam's 0.25.
        for (var column = 0; column < Aside * 2 / Square; column++)
        {
            var (x, y) = (-Aside + (column * Square), BeamFoot + (column % Rows * Square));
            builder.AddBox(new(x, y, -0.27f), new(x + Square, y + Square, 0.27f));
        }
        return builder.Build("Gantry");
    }

    private static Mesh BuildLamps()
    {
        var builder = new MeshBuilder { TexturePoint = new Vector2(LampStrength, 0) };
        for (var lamp = 0; lamp < LampCount; lamp++)
        {
            var x = (lamp - ((LampCount - 1) / 2f)) * 1.25f;
            builder.AddBox(new(x - 0.28f, BeamFoot - 0.3f, -0.2f), new(x + 0.28f, BeamFoot - 0.06f, 0.2f));
        }
        return builder.Build("Gantry lamps");
    }
}
