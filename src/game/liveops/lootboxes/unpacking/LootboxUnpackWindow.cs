using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Opens a lootbox before the player's eyes and turns up what it held, card by card; all of it is theirs already.</summary>
public sealed class LootboxUnpackWindow : Window, IEscapeBackable
{
    private readonly Queue<(UnpackedLootbox Lootbox, Action? OnExit)> waiting = [];
    private readonly VideoRequest video;
    private Action? onExit;

    public LootboxUnpackWindow() => video = new VideoRequest(AdSlot.FUEL, ImproveForVideo);

    /// <summary>The picture behind everything, which is loaded with the first box.</summary>
    public required Picture road;

    public required LootboxOpening opening;
    public required LootboxCards cards;
    public required Label nameDisplay;
    public required Label countDisplay;
    public required Label improveLabel;
    public required Element improveGroup;
    public required ButtonElement improveButton;
    public required ButtonElement exitButton;
    public required ButtonElement skipButton;

    /// <summary>The box that is being shown.</summary>
    public UnpackedLootbox? currentLootbox { get; private set; }

    /// <summary>How many cards have been turned up so far.</summary>
    public int CardsOpen => cards.CardsOpen;

    /// <summary>Whether everything lies open and the player may leave.</summary>
    public bool isInteractable { get; private set; } = true;

    public bool CanImprove =>
        currentLootbox is { isImproved: false, data.IsImprovable: true } && AdManager.Instance.IsVideoReady(AdSlot.FUEL);

    /// <summary>Shows a box, or puts it behind the one that is being shown.</summary>
    public void PlayUnpackAnimation(UnpackedLootbox unpackedLootbox, Action? onExit)
    {
        if (currentLootbox != null)
        {
            waiting.Enqueue((unpackedLootbox, onExit));
            return;
        }
        (currentLootbox, this.onExit) = (unpackedLootbox, onExit);
        LootboxManager.isAnimationPlaying = true;
        Show();
        // Boxes that are made up for one occasion have no name.
        var nameId = "lootboxes_name_" + unpackedLootbox.lootboxId;
        nameDisplay.Text = LocalizationManager.Has(nameId) ? LocalizationManager.GetText(nameId) : "";
        improveLabel.Text = LocalizationManager.GetText("ui_improve_hint", $"{unpackedLootbox.data?.improvedDropCount}");
        SetInteractable(false);
        StartCoroutine(Unpack);
    }

    /// <summary>Cards fly before the window.</summary>
    protected override float Thickness => 90;

    public override void Show()
    {
        base.Show();
        road.Sprite ??= ArtFiles.Backdrop("lootbox");
        GameAnalytics.isOnLootboxWindow = true;
    }

    public override void Hide()
    {
        base.Hide();
        ClearStage();
        GameAnalytics.isOnLootboxWindow = false;
        if (currentLootbox is { } seen)
        {
            GameAnalytics.LootboxOpeningFinished(
                seen.lootboxId, seen.allDrops.Exists(drop => drop is { type: LootboxDropType.SubPart, rarity: LootboxDropRarity.Epic }));
        }
        currentLootbox = null;
        MenuControl.canOverride = false;
        if (waiting.TryDequeue(out var next))
        {
            PlayUnpackAnimation(next.Lootbox, next.OnExit);
        }
    }

    public void EscapeButtonAction()
    {
        if (isInteractable)
        {
            Hide();
        }
    }

    public void ExitAction() => Hide();

    /// <summary>Goes on to the next card.</summary>
    public void PressedAction() => cards.Press();

    /// <summary>Leaves all the rest of the animation out.</summary>
    public void SkipAction()
    {
        if (isInteractable)
        {
            Log.Warning("Cant skip current animation, not playing");
            return;
        }
        Log.Info("Skipping animation");
        ClearStage();
        opening.ShowLight(LootboxDropAnim.LightOf(currentLootbox!));
        cards.ShowAll(currentLootbox!);
        SetInteractable(true);
    }

    /// <summary>Asks for the video that adds more cards.</summary>
    public void ImproveAction()
    {
        if (Connectivity.IsInternetConnected())
        {
            video.Start();
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    protected override void OnDisabled()
    {
        video.Cancel();
        LootboxManager.isAnimationPlaying = false;
        var exit = onExit;
        onExit = null;
        exit?.Invoke();
    }

    private IEnumerator Unpack()
    {
        var lootbox = currentLootbox!;
        // Whoever is being told something would miss it.
        yield return Wait.Until(() => !PopupManager.HasActivePopups());
        yield return StartCoroutine(opening.Play(lootbox));
        yield return StartCoroutine(cards.Deal(lootbox.allDrops.Count));
        opening.RemoveBox();
        yield return StartCoroutine(cards.Reveal(lootbox, lootbox.allDrops));
        SetInteractable(true);
    }

    private IEnumerator ShowImprovement()
    {
        var lootbox = currentLootbox!;
        yield return StartCoroutine(cards.MakeRoom(lootbox));
        yield return StartCoroutine(cards.Reveal(lootbox, lootbox.improvedDrops));
        SetInteractable(true);
    }

    private void ClearStage()
    {
        StopAllCoroutines();
        opening.Clear();
        cards.Clear();
    }

    private void ImproveForVideo()
    {
        if (currentLootbox is { isImproved: false } lootbox)
        {
            LootboxManager.Instance.ImproveLootbox(lootbox);
            LootboxManager.Instance.GiveDropsToPlayer(lootbox, onlyImproved: true);
            SetInteractable(false);
            StartCoroutine(ShowImprovement);
        }
    }

    private void SetInteractable(bool interactable)
    {
        isInteractable = interactable;
        countDisplay.Text = interactable ? LocalizationManager.GetText("ui_rewards_count", $"{currentLootbox!.allDrops.Count}") : "";
        improveGroup.Object.SetActive(interactable && CanImprove);
        exitButton.Object.SetActive(interactable);
        skipButton.Object.SetActive(!interactable);
        if (interactable)
        {
            PlayerData.Refresh();
        }
    }
}
