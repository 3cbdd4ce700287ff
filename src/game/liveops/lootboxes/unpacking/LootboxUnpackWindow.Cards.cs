/*
 * Runs the card part of an unpacking as coroutines. Unpack plays the opening, deals face-down
 * cards, removes the box and reveals the drops; ShowImprovement makes room and reveals the
 * improved ones. Each reveal takes a card off the end of hiddenCards and adds a face-up one to
 * cards. A press only sets a flag that the reveal loop waits for. SkipAction stops all this and
 * lays out the final rows at once; both ways end in SetInteractable(true).
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

// The cards: they fly out of the box onto a pile, turn up one by one, and lie in rows in the end.
public sealed partial class LootboxUnpackWindow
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

    /// <summary>
    /// Bottom of the pile first. RevealCards takes from the end, which is the card nearest to the
    /// player.
    /// </summary>
    private readonly List<SceneObject> hiddenCards = [];
    private readonly List<LootboxDropAnim> cards = [];
    /// <summary>
    /// Set by a press and cleared by RevealCards. A press while a card is still turning stays set,
    /// so the wait after it ends at once.
    /// </summary>
    private bool inputReceived;

    public required LootboxOpening opening;
    public required UnpackingSounds sounds;

    /// <summary>Carries all cards.</summary>
    public required Transform displayParent;

    /// <summary>Rings around the card that waits to be pressed.</summary>
    public required Element pressHint;

    /// <summary>How many cards have been turned up so far.</summary>
    public int CardsOpen => cards.Count;

    private UnpackedLootbox Shown => currentLootbox!;

    /// <summary>Goes on to the next card.</summary>
    public void PressedAction() => inputReceived = true;

    /// <summary>Leaves all the rest of the animation out.</summary>
    public void SkipAction()
    {
        if (isInteractable)
        {
            Log.Warning("Cant skip current animation, not playing");
            return;
        }
        Log.Info("Skipping animation");
        // Stops the coroutines before the cards are rebuilt; otherwise a running reveal could add
        // a drop a second time.
        ClearStage();
        opening.ShowLight(LootboxDropAnim.LightOf(Shown));
        foreach (var drop in Shown.allDrops)
        {
            AddCard(drop).ShowFace();
        }
        // Places come from the base and improved counts but cards from allDrops, so the rows must
        // offer at least as many places as there are cards.
        var places = RowPlaces();
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], 0);
        }
        SetInteractable(true);
    }

    private IEnumerator Unpack()
    {
        yield return StartCoroutine(opening.Play(Shown));
        yield return StartCoroutine(DealCards(Shown.allDrops.Count));
        // The cards start at opening.Mouth, so the box stays until all are dealt.
        opening.RemoveBox();
        yield return StartCoroutine(RevealCards(Shown.allDrops));
    }

    private IEnumerator ShowImprovement()
    {
        Gather(Shown.allDrops.Count);
        yield return Wait.Seconds(CollectTime);
        for (var i = 0; i < Shown.improvedDrops.Count; i++)
        {
            // These cards appear on the pile without flying. RevealCards removes one per drop, so
            // each improved drop needs its own.
            hiddenCards.Add(AddHiddenCard(i));
        }
        yield return StartCoroutine(RevealCards(Shown.improvedDrops));
    }

    /// <summary>Throws face-down cards out of the box and gathers them on the pile.</summary>
    private IEnumerator DealCards(int count)
    {
        var chance = GameEngine.Random;
        for (var i = 0; i < count; i++)
        {
            var card = AddHiddenCard(i);
            hiddenCards.Add(card);
            // Centres the fan on X 0 and narrows the gap for many cards: 3 cards lie 150 apart,
            // from -150 to 150, while 10 cards lie 900 / 10 = 90 apart, from -405 to 405.
            var goal = new Vector3((i - ((count - 1) / 2f)) * Math.Min(150, 900f / count), 190 + chance.Range(-30f, 30f), Depth(i));
            var (begin, size) = (opening.Mouth, card.Transform.LocalScale);
            card.Transform.LocalPosition = begin with { Z = Depth(i) };
            card.Transform.LocalScale = size * 0.2f;
            card.Transform.LocalMoveTo(goal, FlyTime).With(Ease.OutExpo);
            card.Transform.ScaleTo(size * 0.5f, FlyTime).With(Ease.OutExpo);
            card.Transform.RotateTo(new Vector3(0, 0, chance.Range(-40f, 40f)), FlyTime).With(Ease.OutCubic);
        }
        // Waits a little past the flight, so that the moves to the pile do not compete with those
        // still running.
        yield return Wait.Seconds(FlyTime + 0.1f);
        // The index finds the cards just dealt only if the list was empty before.
        for (var i = 0; i < count; i++)
        {
            var card = hiddenCards[i].Transform;
            card.LocalMoveTo(PlaceOnPile(i), PileTime).With(Ease.InOutCubic);
            card.ScaleTo(1, PileTime).With(Ease.InOutCubic);
            card.RotateTo(Vector3.Zero, PileTime).With(Ease.InOutCubic);
            sounds.PlayDeal();
            yield return Wait.Seconds(PileStagger);
        }
        yield return Wait.Seconds(PileTime);
    }

    private IEnumerator RevealCards(List<LootboxDrop> drops)
    {
        // Drops a press made while the cards were dealt, so the first card is not passed over.
        inputReceived = false;
        foreach (var drop in drops)
        {
            hiddenCards[^1].Destroy();
            hiddenCards.RemoveAt(hiddenCards.Count - 1);
            var card = AddCard(drop);
            card.Transform.LocalPosition = Pile with { Z = LootboxDropAnim.InFront };
            opening.ShowLight(card.Light);
            yield return StartCoroutine(card.TurnUp(() => sounds.PlayReward(card.Weight)));
            Invoke(ShowPressHint, Patience);
            yield return Wait.Until(() => inputReceived);
            inputReceived = false;
            HidePressHint();
            Gather(Shown.allDrops.Count);
            // Waits only half the slide, so the next card starts to turn while the last one is
            // still moving.
            yield return Wait.Seconds(CollectTime / 2);
        }
        opening.ShowLight(LootboxDropAnim.LightOf(Shown));
        Spread();
        // Outlasts the final slide: with 6 cards it waits 0.25 + 0.6 = 0.85 seconds, and the last
        // card, started at 0.5, is done at 0.75.
        yield return Wait.Seconds(SpreadTime + (SpreadStagger * cards.Count));
        SetInteractable(true);
    }

    /// <summary>Lays the cards that have been seen along the lower edge, where they leave room for the next one.</summary>
    private void Gather(int count)
    {
        // Takes the number of all drops, not of the cards seen, so the places stay the same while
        // cards are added.
        var places = CardRows.Strip(count);
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], CollectTime);
        }
    }

    private void Spread()
    {
        var places = RowPlaces();
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].MoveTo(places[i], SpreadTime, SpreadStagger * i);
        }
    }

    private CardPlace[] RowPlaces() => CardRows.Rows(Shown.baseDrops.Count, Shown.improvedDrops.Count);

    private LootboxDropAnim AddCard(LootboxDrop drop)
    {
        var card = LootboxDropAnim.Create(displayParent, drop);
        cards.Add(card);
        return card;
    }

    private SceneObject AddHiddenCard(int index)
    {
        var card = new SceneObject("hidden card", displayParent);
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

    private void ClearStage()
    {
        StopAllCoroutines();
        HidePressHint();
        opening.Clear();
        hiddenCards.ForEach(static card => card.Destroy());
        hiddenCards.Clear();
        cards.ForEach(static card => card.Object.Destroy());
        cards.Clear();
    }

    private static Vector3 PlaceOnPile(int index) => new(Pile.X, Pile.Y + (index * 5), Depth(index));

    /// <summary>Later cards lie nearer to the player.</summary>
    private static float Depth(int index) => -index;
}
