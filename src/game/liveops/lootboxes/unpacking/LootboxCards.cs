using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The cards of a lootbox: they fly out of it onto a pile, turn up one by one, and lie in rows in the end.</summary>
public sealed class LootboxCards : Component
{
    private const float FlyTime = 0.6f;
    private const float PileTime = 0.35f;
    private const float PileStagger = 0.07f;
    private const float CollectTime = 0.3f;
    private const float SpreadTime = 0.25f;
    private const float SpreadStagger = 0.1f;

    /// <summary>Seconds after which a player who does nothing is shown where to press.</summary>
    private const float Patience = 2.5f;

    private static readonly Vector3 Pile = new(0, 50, 0);

    private readonly List<SceneObject> hiddenCards = [];
    private readonly List<LootboxDropAnim> cards = [];
    private bool inputReceived;

    /// <summary>Shines behind the cards, and lets them fly out of its box.</summary>
    public required LootboxOpening opening;

    /// <summary>Rings around the card that waits to be pressed.</summary>
    public required Element pressHint;

    /// <summary>How many cards have been turned up so far.</summary>
    public int CardsOpen => cards.Count;

    /// <summary>Goes on to the next card.</summary>
    public void Press() => inputReceived = true;

    /// <summary>Lays all cards out at once.</summary>
    public void ShowAll(UnpackedLootbox lootbox)
    {
        foreach (var drop in lootbox.allDrops)
        {
            AddCard(drop).ShowFace();
        }
        var places = RowPlaces(lootbox);
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], 0);
        }
    }

    /// <summary>Puts the cards that lie open aside, and those that were added on the pile.</summary>
    public IEnumerator MakeRoom(UnpackedLootbox lootbox)
    {
        Gather(lootbox.allDrops.Count);
        yield return Wait.Seconds(CollectTime);
        for (var i = 0; i < lootbox.improvedDrops.Count; i++)
        {
            hiddenCards.Add(AddHiddenCard(i));
        }
    }

    /// <summary>Throws face-down cards out of the box and gathers them on the pile.</summary>
    public IEnumerator Deal(int count)
    {
        var chance = GameEngine.Random;
        for (var i = 0; i < count; i++)
        {
            var card = AddHiddenCard(i);
            hiddenCards.Add(card);
            var goal = new Vector3((i - ((count - 1) / 2f)) * Math.Min(150, 900f / count), 190 + chance.Range(-30f, 30f), Depth(i));
            var (begin, size) = (opening.Mouth, card.Transform.LocalScale);
            card.Transform.LocalPosition = begin with { Z = Depth(i) };
            card.Transform.LocalScale = size * 0.2f;
            card.Transform.LocalMoveTo(goal, FlyTime).With(Ease.OutExpo);
            card.Transform.ScaleTo(size * 0.5f, FlyTime).With(Ease.OutExpo);
            card.Transform.RotateTo(new Vector3(0, 0, chance.Range(-40f, 40f)), FlyTime).With(Ease.OutCubic);
        }
        yield return Wait.Seconds(FlyTime + 0.1f);
        for (var i = 0; i < count; i++)
        {
            var card = hiddenCards[i].Transform;
            card.LocalMoveTo(PlaceOnPile(i), PileTime).With(Ease.InOutCubic);
            card.ScaleTo(1, PileTime).With(Ease.InOutCubic);
            card.RotateTo(Vector3.Zero, PileTime).With(Ease.InOutCubic);
            opening.sounds.PlayDeal();
            yield return Wait.Seconds(PileStagger);
        }
        yield return Wait.Seconds(PileTime);
    }

    /// <summary>Turns cards of a box up, each when the player has seen the one before, and lays all of them out.</summary>
    public IEnumerator Reveal(UnpackedLootbox lootbox, List<LootboxDrop> drops)
    {
        inputReceived = false;
        foreach (var drop in drops)
        {
            hiddenCards[^1].Destroy();
            hiddenCards.RemoveAt(hiddenCards.Count - 1);
            var card = AddCard(drop);
            card.Transform.LocalPosition = Pile with { Z = LootboxDropAnim.InFront };
            opening.ShowLight(card.Light);
            yield return StartCoroutine(card.TurnUp(() => opening.sounds.PlayReward(card.Weight)));
            Invoke(ShowPressHint, Patience);
            yield return Wait.Until(() => inputReceived);
            inputReceived = false;
            HidePressHint();
            Gather(lootbox.allDrops.Count);
            yield return Wait.Seconds(CollectTime / 2);
        }
        opening.ShowLight(LootboxDropAnim.LightOf(lootbox));
        Spread(RowPlaces(lootbox));
        yield return Wait.Seconds(SpreadTime + (SpreadStagger * cards.Count));
    }

    public void Clear()
    {
        StopAllCoroutines();
        HidePressHint();
        hiddenCards.ForEach(static card => card.Destroy());
        hiddenCards.Clear();
        cards.ForEach(static card => card.Object.Destroy());
        cards.Clear();
    }

    /// <summary>Lays the cards that have been seen along the lower edge, where they leave room for the next one.</summary>
    private void Gather(int count)
    {
        var places = CardRows.Strip(count);
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], CollectTime);
        }
    }

    private void Spread(CardPlace[] places)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], SpreadTime, SpreadStagger * i);
        }
    }

    private static CardPlace[] RowPlaces(UnpackedLootbox lootbox) => CardRows.Rows(lootbox.baseDrops.Count, lootbox.improvedDrops.Count);

    private LootboxDropAnim AddCard(LootboxDrop drop)
    {
        var card = LootboxDropAnim.Create(Transform, drop);
        cards.Add(card);
        return card;
    }

    private SceneObject AddHiddenCard(int index)
    {
        var card = new SceneObject("hidden card", Transform);
        card.Transform.LocalPosition = PlaceOnPile(index);
        card.AddComponent(new SpriteRenderer(Card.DrawBack()) { Size = LootboxDropAnim.Size });
        return card;
    }

    private void ShowPressHint() => pressHint.Object.SetActive(true);

    private void HidePressHint()
    {
        CancelInvoke(ShowPressHint);
        pressHint.Object.SetActive(false);
    }

    private static Vector3 PlaceOnPile(int index) => new(Pile.X, Pile.Y + (index * 5), Depth(index));

    /// <summary>Later cards lie nearer to the player.</summary>
    private static float Depth(int index) => -index;
}
