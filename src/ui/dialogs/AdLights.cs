using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lights of a road at night that pass by for ever.</summary>
public sealed class AdLights
{
    private const int Count = 14;
    private const float Way = 3200;

    private readonly List<(Transform Light, float Start, float Speed)> lights = [];

    public AdLights(Transform parent, Color color)
    {
        for (var i = 0; i < Count; i++)
        {
            // Spread by the golden section, so that no two rows look alike.
            var chance = i * 0.618f % 1;
            var light = new SceneObject("light", parent).AddComponent(new SpriteRenderer(Art.Fade(color.WithAlpha(0), color))
            {
                Size = new Vector2(300 + (500 * chance), 2 + (i % 3)),
                Color = Color.White.WithAlpha(0.12f + (0.3f * chance)),
            });
            light.Transform.LocalPosition = new Vector3(0, -360 + (i * 18), -0.5f);
            lights.Add((light.Transform, Way * chance, 500 + (900 * chance)));
        }
    }

    public void Move(float seconds)
    {
        foreach (var (light, start, speed) in lights)
        {
            light.LocalPosition = light.LocalPosition with { X = ((start + (speed * seconds)) % Way) - (Way / 2) };
        }
    }
}
