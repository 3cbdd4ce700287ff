using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A lootbox with depth: it stands on the road, turns, and opens its lid.</summary>
public sealed class LootboxModel : Component
{
    private const float OpenAngle = 112;

    /// <summary>So much it leans towards the player, who looks down on it.</summary>
    private const float Lean = -17;

    /// <summary>The sides are sorted by their depth, but must stay between what lies before and behind the box.</summary>
    private const float Flat = 0.001f;

    private static readonly Vector3 InFrontOfLight = new(0, 0, -0.5f);

    private float openness;

    private LootboxModel()
    {
    }

    public required Transform Turntable { get; init; }

    public required Transform Lid { get; init; }

    public required SpriteRenderer Mouth { get; init; }

    public required IReadOnlyList<SpriteRenderer> Sides { get; init; }

    /// <summary>Degrees about the upright axis.</summary>
    public float Turn
    {
        get => Turntable.LocalEulerAngles.Y;
        set => Turntable.LocalEulerAngles = new(0, value, 0);
    }

    /// <summary>From 0 for a closed lid to 1 for an open one.</summary>
    public float Openness
    {
        get => openness;
        set
        {
            openness = value;
            Lid.LocalEulerAngles = new(OpenAngle * value, 0, 0);
            Mouth.Object.SetActive(value > 0);
        }
    }

    /// <param name="unit">How large one unit of the drawings is.</param>
    /// <param name="isMirrored">The image in a wet road, which hangs below the box.</param>
    public static LootboxModel Create(Transform parent, LootboxData lootbox, float unit, bool isMirrored = false)
    {
        var drawings = new LootboxSides(new LootboxDrawing(lootbox.spriteId, FormatHelper.HexToColor(lootbox.colorHex)));
        var (width, depth) = (drawings.Width, drawings.Depth);
        var root = new SceneObject("lootbox", parent);
        var flat = new SceneObject("flat", root.Transform).Transform;
        (flat.LocalPosition, flat.LocalScale) = (InFrontOfLight, new Vector3(unit, unit, unit * Flat));
        var stand = new SceneObject("stand", flat).Transform;
        stand.LocalEulerAngles = new Vector3(Lean, 0, 0);
        var turntable = new SceneObject("turntable", stand).Transform;
        var body = new SceneObject("body", turntable).Transform;
        body.LocalScale = new Vector3(1, isMirrored ? -1 : 1, 1);
        var lid = new SceneObject("lid", body).Transform;
        lid.LocalPosition = new Vector3(0, LootboxSides.Height, depth / 2);

        var sides = new List<SpriteRenderer>();
        if (!isMirrored)
        {
            Add(body, Art.Glow(Color.Black), new(0, 0, 0), new(90, 0, 0)).Size = new Vector2(width * 1.5f, depth * 1.6f);
        }
        AddWalls(body, drawings.Front, drawings.Side, LootboxSides.Height / 2, middle: 0);
        var mouth = Add(body, drawings.Mouth, new(0, LootboxSides.Height - 1, 0), new(90, 0, 0));
        AddWalls(lid, drawings.LidFront, drawings.LidSide, LootboxSides.LidHeight / 2, middle: -depth / 2);
        Add(lid, drawings.LidTop, new(0, LootboxSides.LidHeight, -depth / 2), new(90, 0, 0));
        Add(lid, drawings.Lining, new(0, 0, -depth / 2), new(-90, 0, 0));
        Add(lid, drawings.Lock, new(0, (LootboxSides.LidHeight / 2) - 6, -depth - 2), Vector3.Zero);
        var model = root.AddComponent(new LootboxModel { Turntable = turntable, Lid = lid, Mouth = mouth, Sides = sides });
        (model.Turn, model.Openness) = (0, 0);
        return model;

        void AddWalls(Transform part, Sprite front, Sprite side, float height, float middle)
        {
            Add(part, front, new(0, height, middle - (depth / 2)), Vector3.Zero);
            Add(part, front, new(0, height, middle + (depth / 2)), new(0, 180, 0));
            Add(part, side, new(-width / 2, height, middle), new(0, 90, 0));
            Add(part, side, new(width / 2, height, middle), new(0, -90, 0));
        }

        SpriteRenderer Add(Transform part, Sprite drawing, Vector3 place, Vector3 angles)
        {
            var side = new SceneObject("side", part).AddComponent(new SpriteRenderer(drawing));
            (side.Transform.LocalPosition, side.Transform.LocalEulerAngles) = (place, angles);
            sides.Add(side);
            return side;
        }
    }

    public void SetAlpha(float alpha)
    {
        foreach (var side in Sides)
        {
            side.Color = Color.White.WithAlpha(alpha);
        }
    }

    /// <summary>Only sides that are turned to the player are seen.</summary>
    protected override void OnLate()
    {
        foreach (var side in Sides)
        {
            side.Enabled = Vector3.TransformNormal(-Vector3.UnitZ, side.Transform.WorldMatrix).Z < 0;
        }
    }
}
