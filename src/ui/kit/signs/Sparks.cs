using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Bits of light that fly from something that has been won or opened.</summary>
public static class Sparks
{
    public static ParticleSystem Create(Transform parent, Color color) => new SceneObject("sparks", parent).AddComponent(new ParticleSystem
    {
        PlaysOnEnable = false,
        Sprite = Art.Disc,
        StartColor = color,
        StartLifetime = 0.6f,
        StartSpeed = ParticleRange.Between(60, 240),
        StartSize = ParticleRange.Between(3, 7),
        Spread = 180,
        Pull = new Vector3(0, -400, 0),
    });
}
