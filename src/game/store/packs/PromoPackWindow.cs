/*
 * Keeps a list of buttons in step with the active packs and shows the chosen pack in one of two
 * groups. ShowAny and ShowFor first rebuild the list, then set up a pack, then open the window;
 * pressing a button comes back through SetupFor. The current type and id together name the pack on
 * display and decide which button is focused. Closing by the player runs through TryHide, which
 * asks about ended packs, while a purchase that leaves nothing to show hides the window directly.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lists the packs that the player can have right now, and shows one of them.</summary>
public sealed class PromoPackWindow : Window, IEscapeBackable
{
    private readonly List<PromoPackButton> promoPackButtons = [];

    /// <summary>Holds the buttons, the pack with the most time left at the top.</summary>
    public required Stack promoPackButtonParent;

    public required StarterPackGroup starterPackGroup;
    public required OneTimeOfferPackGroup oneTimeGroup;

    /// <summary>Shown while there is no pack.</summary>
    public required SceneObject noPackGroup;

    /// <summary>Raised when the window closes.</summary>
    public GameEvent WillHide { get; } = new();

    public IReadOnlyList<PromoPackButton> Buttons => promoPackButtons;

    public PromoOfferType currentPackType { get; private set; }

    /// <summary>
    /// Null means that no pack is shown; the type alone says nothing, as it starts at StarterPack
    /// and is kept by SetupForNone.
    /// </summary>
    public string? currentPackId { get; private set; }

    private static PromotionManager Promotions => PromotionManager.Instance;

    /// <summary>
    /// The active check comes first, so a missing pack never counts as ended; zero seconds left
    /// does.
    /// </summary>
    private static bool HasStarterPackEnded => Promotions.StarterPacks.HasStarterPackActive && Promotions.StarterPacks.SecondsUntilCurrentPackEnd <= 0;

    /// <summary>Opens on the first pack of a kind, or of any.</summary>
    public void ShowAny(PromoOfferType? type = null)
    {
        RefreshButtonList();
        SetupForFirst(type);
        Show();
    }

    public void ShowFor(PromoOfferType packType, string packId)
    {
        RefreshButtonList();
        SetupFor(packType, packId);
        Show();
    }

    /// <summary>
    /// Choosing the pack already on display leaves its group untouched. For another pack the
    /// matching group is filled before it is made visible, and the other one is hidden.
    /// </summary>
    public void SetupFor(PromoOfferType packType, string packId)
    {
        Log.Info($"Trying to show pack id: {packId}");
        noPackGroup.SetActive(false);
        if (packType == currentPackType && packId == currentPackId)
        {
            return;
        }
        var isStarterPack = packType == PromoOfferType.StarterPack;
        if (isStarterPack)
        {
            starterPackGroup.SetupFor(packId);
        }
        else
        {
            oneTimeGroup.SetupFor(packId);
        }
        starterPackGroup.SetActive(isStarterPack);
        oneTimeGroup.SetActive(!isStarterPack);
        (currentPackType, currentPackId) = (packType, packId);
        RefreshButtonFocus();
    }

    public override void Show()
    {
        base.Show();
        if (starterPackGroup.Object.IsActive)
        {
            // The pack may be the one of last time, with another time left.
            starterPackGroup.RefreshBetterOfferStatus();
        }
    }

    /// <summary>
    /// WillHide fires before the base class hides the window, so listeners run ahead of the
    /// closing. The main pane is refreshed last, after the starter flag is reset.
    /// </summary>
    public override void Hide()
    {
        WillHide.Fire();
        base.Hide();
        GameSessionInfo.manuallyEnteredIntoStarter = false;
        (MenuControl.instance?.mainPane as MainPane)?.RefreshOfferStatus();
    }

    public void EscapeButtonAction() => TryHide();

    public void HideAction() => TryHide();

    /// <summary>
    /// Runs on pausing and resuming alike, as isPaused is not looked at. It gives the buttons fresh
    /// times but does not change which pack is shown.
    /// </summary>
    protected override void OnPause(bool isPaused)
    {
        if (!Global.PauseEventSuppressed)
        {
            RefreshButtonList();
        }
    }

    /// <summary>
    /// Purchases are heard only while the window is enabled; OnDisabled must remove the same
    /// handler, or a later enabling would add it twice.
    /// </summary>
    protected override void OnEnabled() => StoreManager.ItemGrantedEvent.Add(ItemPurchased);

    protected override void OnDisabled() => StoreManager.ItemGrantedEvent.Remove(ItemPurchased);

    /// <summary>
    /// Relies on RefreshButtonList having run. As the list is sorted, the match is the pack of that
    /// kind with the longest time left; if the kind has none, the first button of any kind is
    /// taken.
    /// </summary>
    private void SetupForFirst(PromoOfferType? type = null)
    {
        if (promoPackButtons.Count == 0)
        {
            Log.Warning("No promos active, showing none");
            SetupForNone();
            return;
        }
        var first = promoPackButtons.Find(button => type == null || button.packType == type);
        if (first == null)
        {
            Log.Warning($"No promos active for: {type}, showing first available");
            first = promoPackButtons[0];
        }
        SetupFor(first.packType, first.packId);
    }

    private void SetupForNone()
    {
        // Clearing the id keeps SetupFor from taking its early return when the same pack comes
        // back, and leaves no button focused.
        currentPackId = null;
        starterPackGroup.SetActive(false);
        oneTimeGroup.SetActive(false);
        noPackGroup.SetActive(true);
        RefreshButtonFocus();
    }

    private void RefreshButtonFocus() =>
        promoPackButtons.ForEach(button => button.SetFocused(button.packType == currentPackType && button.packId == currentPackId));

    /// <summary>
    /// Reuses the buttons of packs that are still active. With buttons A and B, and B and C now
    /// active, B is taken out of the stale list, C is spawned, and A is left over and destroyed.
    /// </summary>
    private void RefreshButtonList()
    {
        // A copy, because the loop below removes buttons from promoPackButtons while it goes
        // through the stale ones.
        List<PromoPackButton> stale = [.. promoPackButtons];
        if (Promotions.StarterPacks.HasStarterPackActive)
        {
            TakeButton(PromoOfferType.StarterPack, Promotions.StarterPacks.currentStarterPackId)
                .Set("starter_pack_label", Promotions.StarterPacks.SecondsUntilCurrentPackEnd);
        }
        foreach (var offer in Promotions.OneTimeOffers.GetActivatedOneTimeOffers())
        {
            TakeButton(PromoOfferType.OneTimeOffer, offer.id)
                .Set(Promotions.OneTimeOffers.GetOneTimeOfferData(offer.id)!.TitleId(), offer.GetSecondsUntilEnd());
        }
        foreach (var button in stale)
        {
            promoPackButtons.Remove(button);
            button.Object.Destroy();
        }
        // Comparing b with a puts the longest time first. It has to follow the Set calls above,
        // which supply the times.
        promoPackButtons.Sort((a, b) => b.GetSecondsRemaining().CompareTo(a.GetSecondsRemaining()));
        for (var i = 0; i < promoPackButtons.Count; i++)
        {
            // A spawned button was added at the end of the row, so its place on screen must be
            // matched to the sorted list.
            promoPackButtons[i].Transform.SiblingIndex = i;
            // Needs the final count, since the layout of each button depends on how many share the
            // row.
            promoPackButtons[i].SetAmong(promoPackButtons.Count);
        }
        RefreshButtonFocus();

        PromoPackButton TakeButton(PromoOfferType type, string id)
        {
            var button = stale.Find(button => button.packType == type && button.packId == id);
            if (button == null)
            {
                return SpawnPackButton(type, id);
            }
            stale.Remove(button);
            return button;
        }
    }

    private PromoPackButton SpawnPackButton(PromoOfferType type, string id)
    {
        var button = PromoPackButton.Build(this, type, id);
        promoPackButtonParent.Add(button.row);
        promoPackButtons.Add(button);
        return button;
    }

    /// <summary>
    /// With no ended pack the window closes at once. Otherwise only yes clears and hides; no has no
    /// action, so the window stays open.
    /// </summary>
    private void TryHide()
    {
        if (!HasStarterPackEnded && Promotions.OneTimeOffers.GetEndedOneTimeOffers().Count == 0)
        {
            Hide();
            return;
        }
        PopupManager.Say(GameConstants.CharSeller, new Question(
            Title: "",
            Body: "starter_pack_exit_prompt",
            PopupButtonParams.Grey("popup_yes", () =>
            {
                // Checks again what has ended, so packs that ran out while the question was open
                // are cleared as well.
                ClearEndingPacks();
                Hide();
            }),
            PopupButtonParams.Orange("popup_no")));
    }

    private void ClearEndingPacks()
    {
        if (HasStarterPackEnded)
        {
            Promotions.StarterPacks.ClearStarterPack();
        }
        Promotions.OneTimeOffers.GetEndedOneTimeOffers().ForEach(offer => Promotions.OneTimeOffers.MarkOfferFinished(offer.id));
    }

    /// <summary>
    /// A null from BoughtPack.Take means something other than a pack, and the window stays as it
    /// is. For a pack with a car, Take has already opened the garage, so the window must give way
    /// even if packs remain.
    /// </summary>
    private void ItemPurchased(string id)
    {
        if (BoughtPack.Take(id) is not { } bought)
        {
            return;
        }
        if (!bought.IsInGarage && Promotions.HasAnyPack)
        {
            // The window stays where it is, behind the boxes that were in the pack.
            RefreshButtonList();
            SetupForFirst();
        }
        else
        {
            Hide();
        }
    }
}
