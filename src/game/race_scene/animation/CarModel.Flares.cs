/*
 * Builds the lamp glows as sprite objects under the body group and keeps their CarFlare components
 * in one list. AddFlarePair fills the list, ForceFlaresVisible adds both pairs and forces what the
 * list holds, and DisableAllFlares goes through the same list to switch the objects off. Places
 * are worked out from the design's shape, not from the meshes.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// The glow of the lamps, and the light that the car throws on the ground.
public sealed partial class CarModel
{
    private const float FrontLampPart = 0.68f;
    private const float RearLampPart = 0.74f;
    private const float BeforeBody = 0.06f;

    private readonly List<CarFlare> flares = [];

    /// <summary>The painted parts of the body.</summary>
    public IReadOnlyList<MeshRenderer> colorableRenderers => assembly.Painted;

    /// <summary>The corner points of the body.</summary>
    public IEnumerable<Vector3> extentPoints
    {
        get
        {
            // Runs when the points are enumerated, not when the property is read. It needs at
            // least one painted part, and the first one alone sets the box.
            var bounds = assembly.Painted[0].LocalBounds;
            // The top comes from the design's height, so the box does not depend on how high the
            // first painted part reaches.
            var (min, max) = (bounds.Min, bounds.Max with { Y = design.Shape.Height });
            for (var corner = 0; corner < 8; corner++)
            {
                // Each bit of the number picks one axis: corner 5 is binary 101, which gives the
                // greatest X, the lowest Y and the greatest Z. Counting from 0 to 7 meets each
                // corner once.
                yield return new Vector3(
                    (corner & 1) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 4) == 0 ? min.Z : max.Z);
            }
        }
    }

    public void DisableAllFlares()
    {
        foreach (var flare in flares)
        {
            // The objects stay in the list, so later calls still reach them.
            flare.Object.SetActive(false);
        }
        Object.GetComponent<RoadShadow>()!.Enabled = false;
    }

    public void ForceFlaresVisible()
    {
        LightRearFlares();
        var shape = design.Shape;
        // With a half width of 1 and a length of 4, the lamps stand at X -0.68 and 0.68 and at Z
        // 2.06, just ahead of the body's end at 2.
        AddFlarePair(CarGlows.FrontLamp, shape.HalfWidth * FrontLampPart, shape.FrontLampHeight, (shape.Length / 2) + BeforeBody);
        flares.ForEach(static flare => flare.ForceVisible());
    }

    /// <summary>In a race the lamps behind glow towards the player, who drives after them.</summary>
    private void LightRearFlares()
    {
        var shape = design.Shape;
        AddFlarePair(CarGlows.RearLamp, shape.HalfWidth * RearLampPart, shape.RearLampHeight, -(shape.Length / 2) - BeforeBody);
    }

    private void AddFlarePair(Sprite glow, float aside, float height, float z)
    {
        // The step of 2 skips the middle: side is -1, then 1, which mirrors the lamp across the
        // car.
        for (var side = -1; side <= 1; side += 2)
        {
            var lamp = new SceneObject("Flare", bodyGroup) { Layer = Object.Layer };
            lamp.Transform.LocalPosition = new Vector3(side * aside, height, z);
            lamp.AddComponent(new SpriteRenderer(glow) { SharedMaterial = CarGlows.Light });
            flares.Add(lamp.AddComponent(new CarFlare()));
        }
    }
}
