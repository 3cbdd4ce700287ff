/*
 * Carries a part from the player's choice to the car and back. Pressing an open socket selects it
 * and opens the picker; choosing a card there sets the part that TryOn previews and that
 * installing uses. Installing goes through the replace prompt when the socket is taken. The
 * selected socket and part id are shared by these steps, and closing the picker resets both.
 * Connect has to run first, since the car and the upgrade type are read from the pane it stores.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The sockets of the shown kind of upgrade: what is in them, and the choice of a part for one.</summary>
public sealed class SubPartSockets
{
    /// <summary>
    /// Stands for no selection; FocusSocket then leaves the indicator off on each display whose
    /// index isn't -1.
    /// </summary>
    private const int NoSocket = -1;

    public required SubPartSocketDisplay[] socketDisplays;
    public required SceneObject socketRow;
    public required SubPartPicker subPartPicker;
    public required SceneObject subPartInstallButton;
    public required SceneObject removeButton;
    public required TMProFontLabel removeButtonText;
    public required SubPartReplacePrompt subPartReplacePrompt;

    private UpgradePane control = null!;
    private int selectedSubPartSocket = NoSocket;

    /// <summary>The part that the player is looking at, by its inventory id.</summary>
    private string? selectedSubPartId;

    /// <summary>Whether the player is choosing a part, or is asked about one.</summary>
    public bool IsChoosing => subPartReplacePrompt.IsActive() || subPartPicker.IsActive();

    private static CarManager Cars => CarManager.Instance;

    private PlayerCar Car => control.playerCar;

    private UpgradeType Type => control.currentUpgradeType;

    private SubPartSocket[] Sockets => Car.Data.upgradeGroups[Type].sockets;

    public void Connect(UpgradePane control)
    {
        this.control = control;
        Array.ForEach(socketDisplays, display => display.control = this);
        subPartPicker.FocusChangedEvent.Add(SubPartFocused);
        subPartPicker.ClosedEvent.Add(SubPartPickingCancelled);
        // Hidden directly and not with Close, which would fire ClosedEvent and refresh the pane
        // while it is still being connected.
        subPartPicker.Object.SetActive(false);
        subPartReplacePrompt.Object.SetActive(false);
    }

    /// <summary>Closes the list, and what asks about a part of it: they belong to one kind of upgrade.</summary>
    public void StopChoosing()
    {
        // Each turn closes one thing: the prompt first if it is open, then the list, so two turns
        // are enough.
        while (IsChoosing)
        {
            StepBack();
        }
    }

    /// <summary>Closes what was opened last.</summary>
    public void StepBack()
    {
        if (subPartReplacePrompt.IsActive())
        {
            subPartReplacePrompt.Close();
        }
        else
        {
            subPartPicker.Close();
        }
    }

    /// <summary>Adds the part that the player is looking at to those of the car.</summary>
    public void TryOn(SubPartGroup parts)
    {
        // An id is present only after a card was chosen in the list, which a selected socket has
        // opened, so the socket index is valid here.
        if (selectedSubPartId != null && CarCatalogue.GetSubPart(selectedSubPartId) is { } part)
        {
            parts.SetPartRarity(Type, selectedSubPartSocket, (int)part.rarity);
        }
    }

    /// <summary>
    /// Clears the part id along with setting the socket, because OpenFor drops the previous choice
    /// without firing an event.
    /// </summary>
    public void SubPartSocketSelected(int index)
    {
        (selectedSubPartSocket, selectedSubPartId) = (index, null);
        control.ShowFitted();
        // The socket names the parts that fit it; the list then shows those among them that the
        // player has.
        string[] matching = [.. Sockets[index].matchingSubParts.Select(part => part.invId)];
        subPartPicker.OpenFor(PlayerData.GetItems(item => matching.Contains(item.id)));
        // Stays hidden until SubPartFocused reports a chosen card.
        subPartInstallButton.SetActive(false);
        ShowRemoveButton(GetUsedSubPart(Type, index));
        FocusSocket();
    }

    public void LockedSubPartSocketPressed(int index) =>
        PopupManager.Ask(new Question("", "subparts_sockets_locked", PopupButtonParams.Orange("popup_ok"))
        {
            BodyParameters = [$"{Sockets[index].requiredLevel}"],
        });

    public void BuySocket(int index) => PopupManager.Ask(new Question(
        "extra_socket_label_text",
        "extra_socket_popup_text",
        PopupButtonParams.Refuse(),
        PopupButtonParams.Orange("popup_buy", BuySocketAction))
    {
        BodyParameters =
            [MenuSprites.GetCurrencyTextTag(CurrencyType.Premium, 0), FormatHelper.FormatAmount((int)RemoteConfig.Instance.ExtraSocketPrice)],
    });

    public void BuySocketAction()
    {
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, (int)RemoteConfig.Instance.ExtraSocketPrice))
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
            return;
        }
        // Reached only once the price has been paid.
        Car.UnlockExtraSocket(Type);
        control.SetUpgrade(Type);
    }

    public void InstallSelectedSubPart()
    {
        if (selectedSubPartId == null || CarCatalogue.GetSubPart(selectedSubPartId) is not { } part)
        {
            return;
        }
        // An empty socket is filled at once. A replaced part isn't put back into the inventory,
        // unlike a removed one, hence the question.
        if (GetUsedSubPart(Type, selectedSubPartSocket) is { } fitted)
        {
            subPartReplacePrompt.ShowFor(fitted, part, () => InstallSelectedSubPartConfirmed(part));
        }
        else
        {
            InstallSelectedSubPartConfirmed(part);
        }
    }

    public void RemoveSubPart()
    {
        // Copied because the selection can be reset before the player has answered.
        var socket = selectedSubPartSocket;
        if (GetUsedSubPart(Type, socket) is not { } part)
        {
            return;
        }
        var cost = RemotePrices.GetSubpartRemovalCost(part.rarity);
        // Only a price in premium currency counts as gold here; a price in another currency, or
        // none, gives 0.
        var gold = cost?.currencyType == CurrencyType.Premium ? cost.cost : 0;
        PopupManager.AskBeforeSpendingGold(gold, () => Remove(part, socket, cost));
    }

    private void Remove(SubPart part, int socket, SubpartsRemovalCost? cost)
    {
        // Without a cost the removal is free. Payment comes before any change, so a failed one
        // leaves car and inventory as they were.
        if (cost != null && !PlayerData.TrySpendingCurrency(cost.currencyType, cost.cost))
        {
            Log.Warning("Not enough premium");
            PopupManager.CreateInsufficientFundsPopup(cost.currencyType, null);
            return;
        }
        Car.RemoveSubPart(Type, socket);
        PlayerData.AddItem(part.invId, 1);
        Cars.MarkPlayerCarUpgraded();
        // Closing resets the selected socket to NoSocket, so the list is opened again from the
        // parameter. It then includes the part just returned, if that fits the socket.
        subPartPicker.Close();
        SubPartSocketSelected(socket);
    }

    /// <summary>The part fitted in a socket, or none.</summary>
    public SubPart? GetUsedSubPart(UpgradeType type, int socket)
    {
        // The car keeps just a rarity for each socket. The part is found from that together with
        // the type which the socket takes; the result is also null when no part has both.
        var rarity = Car.GetSubPartRarity(type, socket);
        return rarity == SubPartRarity.None
            ? null
            : Array.Find(GameData.instance.subParts, part => part.rarity == rarity && part.type == Car.Data.upgradeGroups[type].sockets[socket].partType);
    }

    public void RefreshSubPartSockets()
    {
        socketRow.SetActive(Car.Data.subparts_socket_visibility);
        for (var i = 0; i < socketDisplays.Length; i++)
        {
            // The displays are a fixed set, while the number of sockets depends on the car and the
            // upgrade. With three sockets, a fourth display is hidden.
            if (i < Sockets.Length)
            {
                ShowSocket(socketDisplays[i], i);
            }
            else
            {
                socketDisplays[i].SetActive(false);
            }
        }
    }

    private void ShowSocket(SubPartSocketDisplay display, int index)
    {
        var socket = Sockets[index];
        // The additional socket is the last one: index 2 of three, and only on cars that have
        // extra sockets.
        display.premiumSubPart = index == Sockets.Length - 1 && Car.Data.HasExtraSockets;
        // The order of the cases matters. A fitted part shows whatever the stage is. A stage that
        // is too low comes before the purchase, so with a required level of 3 and an owned stage
        // of 2 even an unbought socket appears as locked. At stage 3 it is for sale if its index
        // isn't below the socket count, and empty otherwise.
        if (Car.GetSubPartRarity(Type, index) is not SubPartRarity.None and var rarity)
        {
            display.SetPart(socket.partType, rarity);
        }
        else if (Car.GetMaxOwnedStage(Type, withDelivered: false) < socket.requiredLevel)
        {
            display.SetLocked();
        }
        else if (index >= Car.Data.GetSocketCount(Type))
        {
            display.SetNotBought();
        }
        else
        {
            display.SetNoPart();
        }
    }

    private void ShowRemoveButton(SubPart? fitted)
    {
        removeButton.SetActive(fitted != null);
        if (fitted == null)
        {
            return;
        }
        var text = LocalizationManager.GetText("subparts_remove");
        // No cost and a cost of 0 both leave the text without a price.
        if (RemotePrices.GetSubpartRemovalCost(fitted.rarity) is { cost: > 0 } cost)
        {
            text += $"  {FormatHelper.FormatAmount(cost.cost)} {MenuSprites.GetCurrencyTextTag(cost.currencyType, 0)}";
        }
        removeButtonText.SetLabelText(text);
    }

    private void SubPartFocused()
    {
        // Refreshing after the id has changed lets the pane take the newly chosen part into
        // account.
        selectedSubPartId = subPartPicker.GetFirstFocusedSubPart()?.invId;
        subPartInstallButton.SetActive(selectedSubPartId != null);
        control.Refresh();
    }

    /// <summary>
    /// Runs each time the list closes, after an installation or a removal too. Close fires the
    /// event before it hides the list, so IsChoosing is still true during the refresh here, while
    /// TryOn already adds nothing.
    /// </summary>
    private void SubPartPickingCancelled()
    {
        (selectedSubPartSocket, selectedSubPartId) = (NoSocket, null);
        FocusSocket();
        control.Refresh();
    }

    private void InstallSelectedSubPartConfirmed(SubPart part)
    {
        // The part leaves the inventory before the car changes, so a part that the player doesn't
        // have is never fitted.
        if (!PlayerData.TryRemoveItem(part.invId, 1))
        {
            Log.Warning($"Player doesnt own part: {part.invId}");
            return;
        }
        Car.SetSubPartRarity(Type, selectedSubPartSocket, part.rarity);
        Cars.MarkPlayerCarUpgraded();
        // Has to follow SetSubPartRarity, because closing sets the selected socket to NoSocket.
        subPartPicker.Close();
        GameAnalytics.ReportSubPartInstall(Car.carId, part);
    }

    private void FocusSocket()
    {
        foreach (var display in socketDisplays)
        {
            display.SetFocused(display.socketIndex == selectedSubPartSocket);
        }
    }
}
