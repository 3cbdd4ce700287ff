/*
 * Hangs glowing sprites on a car's body in mirrored pairs and remembers them. ForceVisible and
 * Disable reach only the pairs that LightFront and LightRear have already added.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The glow of a car's lamps.</summary>
internal sealed class CarFlares(Transform body, CarShape shape)
{
    private const float FrontLampPart = 0.68f;
    private const float RearLampPart = 0.74f;
    /// <summary>
    /// Keeps the glow 6 cm clear of the body's ends: at 4.20 m length it sits at z = 2.16 and
    /// -2.16.
    /// </summary>
    private const float BeforeBody = 0.06f;

    private readonly List<CarFlare> flares = [];

    public void LightFront() =>
        AddPair(CarGlows.FrontLamp, shape.HalfWidth * FrontLampPart, shape.FrontLampHeight, (shape.Length / 2) + BeforeBody);

    public void LightRear() =>
        AddPair(CarGlows.RearLamp, shape.HalfWidth * RearLampPart, shape.RearLampHeight, -(shape.Length / 2) - BeforeBody);

    public void ForceVisible() => flares.ForEach(static flare => flare.ForceVisible());

    public void Disable() => flares.ForEach(static flare => flare.Object.SetActive(false));

    private void AddPair(Sprite glow, float aside, float height, float z)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            // A child of the body, so it moves along with the car, and on the same layer.
            var lamp = new SceneObject("Flare", body) { Layer = body.Object.Layer };
            lamp.Transform.LocalPosition = new(side * aside, height, z);
            lamp.AddComponent(new SpriteRenderer(glow) { SharedMaterial = CarGlows.Light });
            flares.Add(lamp.AddComponent(new CarFlare()));
        }
    }
}
