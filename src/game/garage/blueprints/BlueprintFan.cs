using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The player's blueprints of a car as a fan of cards, which is as wide as its place when none is missing.</summary>
public sealed class BlueprintFan : Component
{
    private const float CardWidth = 98;

    /// <summary>How much deeper each card lies than the one before it.</summary>
    private const float DepthStep = 0.3f;

    private readonly List<SceneObject> spawnBlueprints = [];
    private (string? Id, int Count) shown;

    /// <summary>Builds the fan with its first card at the middle of a place.</summary>
    public static BlueprintFan AddTo(Element place, float width) =>
        new SceneObject("fan", place.Transform).AddComponent(new BlueprintFan { width = width });

    /// <summary>From the first card to the last one that the car needs.</summary>
    public required float width;

    public void Show(BlueprintData? blueprint, int owned, int needed)
    {
        if (shown == (blueprint?.invId, owned))
        {
            return;
        }
        shown = (blueprint?.invId, owned);
        spawnBlueprints.ForEach(static card => card.Destroy());
        spawnBlueprints.Clear();
        if (blueprint == null || owned == 0)
        {
            return;
        }
        var first = LootboxDropDisplay.Create(CardWidth);
        first.Set(blueprint);
        Lay(first.Card, 0);
        for (var i = 1; i < owned; i++)
        {
            var card = Ui.Card(CardWidth, "", null, "", "");
            card.ShowBlueprint();
            Lay(card, i);
        }

        void Lay(Card card, int index)
        {
            PopupFrame.Put(card, Transform, PlaceOf(index, needed));
            spawnBlueprints.Add(card.Object);
        }
    }

    internal Vector3 PlaceOf(int index, int needed) =>
        new(width * Math.Clamp((float)index / needed, 0, 1), 0, DepthStep * index);
}
