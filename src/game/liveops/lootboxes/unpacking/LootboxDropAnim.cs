using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A card that turns up: its light comes first, and the rarer it is, the longer the player waits for its face.</summary>
public sealed class LootboxDropAnim : Component
{
    /// <summary>The depth at which a card turns, in front of all others.</summary>
    public const float InFront = -40;

    private const float Width = 220;
    private const float TurnTime = 0.45f;
    private const float LightTime = 0.2f;
    private const float SuspenseOfRarity = 0.18f;

    /// <summary>A blueprint is worth as much attention as an epic part.</summary>
    private const int WeightOfBlueprint = (int)LootboxDropRarity.Epic;

    public static Vector2 Size { get; } = new(Width, Width * Card.Proportion);

    public required LootboxDropDisplay Display { get; init; }

    /// <summary>The colour in which the card announces itself.</summary>
    public required Color Light { get; init; }

    /// <summary>How much is made of the card, from 1 to 6.</summary>
    public required int Weight { get; init; }

    public required SpriteRenderer Glow { get; init; }

    public required ParticleSystem Bits { get; init; }

    public static LootboxDropAnim Create(Transform parent, LootboxDrop drop)
    {
        var light = LightOf(drop);
        var root = new SceneObject("drop", parent);
        var glow = new SceneObject("glow", root.Transform).AddComponent(
            new SpriteRenderer(Art.Glow(light)) { Size = new(900, 900), Color = Color.White.WithAlpha(0) });
        glow.Transform.LocalPosition = new(0, 0, 1);
        var bits = Sparks.Create(root.Transform, light);
        bits.Transform.LocalPosition = new(0, 0, -1);
        var display = LootboxDropDisplay.Create(Width);
        PopupFrame.Put(display.Card, root.Transform, Vector3.Zero);
        display.Set(drop);
        display.Card.IsFaceDown = true;
        return root.AddComponent(new LootboxDropAnim
        {
            Display = display,
            Light = light,
            Weight = WeightOf(drop),
            Glow = glow,
            Bits = bits,
        });
    }

    /// <summary>The light of the best that a box holds.</summary>
    public static Color LightOf(UnpackedLootbox lootbox) =>
        lootbox.allDrops.MaxBy(WeightOf) is { } best ? LightOf(best) : Palette.Headlight;

    public void ShowFace() => Display.Card.IsFaceDown = false;

    /// <param name="onFace">Called when the face can be seen.</param>
    public IEnumerator TurnUp(Action onFace)
    {
        var suspense = LightTime + (SuspenseOfRarity * (Weight - 1));
        Glow.FadeTo(0.5f + (0.08f * Weight), suspense);
        if (Weight > 1)
        {
            Transform.ShakePosition(new Vector3(1.5f * Weight, 1.5f * Weight, 0), suspense);
        }
        yield return Wait.Seconds(suspense);
        var card = Display.Card.Transform;
        Transform.ScaleTo(1.08f, TurnTime / 2).With(Ease.OutCubic).Loop(2, LoopKind.BackAndForth);
        card.ScaleTo(new Vector3(0, 1, 1), TurnTime / 2).With(Ease.InCubic);
        yield return Wait.Seconds(TurnTime / 2);
        ShowFace();
        onFace();
        Bits.Emit(10 * Weight);
        card.ScaleTo(Vector3.One, TurnTime / 2).With(Ease.OutCubic);
        yield return Wait.Seconds(TurnTime / 2);
    }

    /// <summary>Shows the card at once, in all its light.</summary>
    public void Burst()
    {
        ShowFace();
        Glow.Color = Color.White;
        Bits.Emit(12 * Weight);
        Transform.PunchScale(new Vector3(0.2f, 0.2f, 0), 0.4f, swings: 3);
    }

    internal void MoveTo(CardPlace place, float seconds, float delay = 0)
    {
        Glow.FadeTo(0, seconds);
        Transform.LocalMoveTo(new Vector3(place.Position, -1), seconds).With(Ease.OutQuint).After(delay);
        Transform.ScaleTo(place.Width / Width, seconds).With(Ease.OutQuint).After(delay);
    }

    private static Color LightOf(LootboxDrop drop) => drop.type switch
    {
        LootboxDropType.CurrencyCash => CurrencyType.Cash.Color(),
        LootboxDropType.CurrencyPremium => CurrencyType.Premium.Color(),
        LootboxDropType.Blueprint => Palette.Blueprint,
        _ => Palette.Rarity((int)drop.rarity),
    };

    private static int WeightOf(LootboxDrop drop) =>
        drop.type == LootboxDropType.Blueprint ? WeightOfBlueprint : Math.Max(1, (int)drop.rarity);
}
