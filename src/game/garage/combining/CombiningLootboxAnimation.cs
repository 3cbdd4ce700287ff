/*
 * Plays the merging of three cards into one. Show lays out the three and starts a coroutine that
 * waits, runs them to the middle and calls ShowNewCard, which swaps them for the result and
 * schedules Claim. A touch jumps to the next of these steps: before the hit it brings the new card
 * at once, after it it closes the animation. Whether the object is active is the playing state,
 * and the cards are cleared away when it is disabled.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Three cards run into each other and leave a better one; a touch shortens it.</summary>
public sealed class CombiningLootboxAnimation : Touchable
{
    private const float Apart = 250;
    private const float CardWidth = 200;
    private const float WaitTime = 0.45f;
    private const float HitTime = 0.35f;
    private const float AdmireTime = 1.4f;

    private readonly List<SceneObject> cards = [];
    private SubPart newCard = null!;
    /// <summary>
    /// Decides what a touch does: false while the three cards are still apart or running, true once
    /// the new card is shown.
    /// </summary>
    private bool hasHit;

    public required UnpackingSounds sounds;

    public bool IsPlaying => Object.IsActive;

    /// <summary>Shows what has become of three equal parts.</summary>
    public void Show(SubPart part, SubPart newCard)
    {
        (this.newCard, hasHit) = (newCard, false);
        Object.SetActive(true);
        for (var side = -1; side <= 1; side++)
        {
            var display = LootboxDropDisplay.Create(CardWidth);
            display.Set(part);
            // The sides -1, 0 and 1 give x = -250, 0, 250 and depths -4, -5, -6, so the cards
            // don't share a depth when they meet at x = 0.
            PopupFrame.Put(display.Card, Transform, new Vector3(side * Apart, 0, -5 - side));
            cards.Add(display.Object);
        }
        StartCoroutine(RunTogether);
    }

    public override void OnTouchDown()
    {
        if (hasHit)
        {
            Claim();
        }
        else
        {
            ShowNewCard();
        }
    }

    /// <summary>Leads back to the parts.</summary>
    public void Claim() => Object.SetActive(false);

    protected override void OnDisabled()
    {
        // A touch can close the animation before the timed Claim is due; left pending, that call
        // could cut short the next showing.
        CancelInvoke(Claim);
        cards.ForEach(static card => card.Destroy());
        cards.Clear();
    }

    private IEnumerator RunTogether()
    {
        yield return Wait.Seconds(WaitTime);
        sounds.PlayDeal();
        foreach (var card in cards)
        {
            card.Transform.LocalMoveXTo(0, HitTime).With(Ease.InBack);
        }
        yield return Wait.Seconds(HitTime);
        ShowNewCard();
    }

    private void ShowNewCard()
    {
        // After a touch the coroutine may still be waiting; without this it would go on to move
        // destroyed cards or show the new card a second time.
        StopAllCoroutines();
        hasHit = true;
        cards.ForEach(static card => card.Destroy());
        cards.Clear();
        var card = LootboxDropAnim.Create(Transform, new LootboxDrop
        {
            type = LootboxDropType.SubPart,
            id = newCard.invId!,
            quantity = 1,
            rarity = (LootboxDropRarity)newCard.rarity,
        });
        card.Transform.LocalPosition = new Vector3(0, 0, -5);
        card.Burst();
        cards.Add(card.Object);
        sounds.PlayReward(card.Weight);
        MenuControl.instance?.mainCam?.GetComponent<CameraShaker>()?.ShakeShake();
        Invoke(Claim, AdmireTime);
    }
}
