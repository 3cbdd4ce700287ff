using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The light of neon tubes that a car throws on the ground around it.</summary>
internal static class UnderGlow
{
    private const float Spill = 0.85f;
    private const float AboveGround = 0.02f;

    /// <summary>Of the three primary colours together; white tubes would outshine the car above them.</summary>
    private const float MostLight = 1.7f;

    /// <summary>Fainter, so that the player's own light stands out on the road.</summary>
    public static readonly Material EnemyLight = CreateEnemyLight();

    private static readonly Material Light = new(Shader.Glow, "Neons");

    private static readonly Sprite Pool = new(Texture.FromSvg(
        """
        <svg xmlns="http://www.w3.org/2000/svg" width="128" height="128">
          <defs><radialGradient id="g"><stop offset=".5" stop-color="#fff" stop-opacity=".6"/><stop offset=".72" stop-color="#fff" stop-opacity=".25"/>
            <stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
          <rect width="128" height="128" fill="url(#g)"/>
        </svg>
        """,
        "Neons"));

    public static SpriteRenderer Create(Transform car, CarShape shape)
    {
        var pool = new SceneObject("Neons", car);
        pool.Transform.LocalPosition = new Vector3(0, AboveGround, 0);
        pool.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        return pool.AddComponent(new SpriteRenderer(Pool)
        {
            SharedMaterial = Light,
            Size = new Vector2(2 * (shape.HalfWidth + Spill), shape.Length + (2 * Spill)),
        });
    }

    /// <summary>The light that tubes of a colour throw.</summary>
    public static Color LightOf(Color tubes)
    {
        var strength = MathF.Min(1, MostLight / (tubes.R + tubes.G + tubes.B));
        return tubes * new Color(strength, strength, strength);
    }

    private static Material CreateEnemyLight()
    {
        var light = new Material(Shader.Glow, "mat_car_enemy_neon");
        light.Set("_AlphaFactor", 0.6f);
        return light;
    }
}
