/*
 * Previews a car's stats with the shown level and sub part, and moves sub parts between the
 * player's inventory and the sockets of the current kind. Choosing a socket opens the picker with
 * the owned parts that match; focusing a part there puts it into the preview, and installing or
 * removing then changes both car and inventory. The chosen socket and part id are kept in two
 * fields between these steps. SubPartPickingCancelled, which listens for the closing of the
 * picker, clears both.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

// The stats before and after, and the sub parts in the sockets of the shown kind.
public sealed partial class UpgradePane
{
    /// <summary>Cars of this layout have no socket that must be bought.</summary>
    private const int TemplateWithoutExtraSocket = 1;

    /// <summary>
    /// Matches no display's index, as those start at 0, so FocusSocket takes the focus from every
    /// display.
    /// </summary>
    private const int NoSocket = -1;

    public required SubPartSocketDisplay[] socketDisplays;
    public required SceneObject socketRow;
    public required SubPartPicker subPartPicker;
    public required SceneObject subPartInstallButton;
    public required SceneObject removeButton;
    public required TMProFontLabel removeButtonText;
    public required SubPartReplacePrompt subPartReplacePrompt;

    private int selectedSubPartSocket = NoSocket;

    /// <summary>The part that the player is looking at, by its inventory id.</summary>
    private string? selectedSubPartId;

    private SubPartSocket[] Sockets => playerCarData.upgradeGroups[currentUpgradeType].sockets;

    public void SubPartSocketSelected(int index)
    {
        var fitted = playerCar.GetUsedUpgradeStage(currentUpgradeType);
        selectedSubPartSocket = index;
        // Back to the fitted level first, so that the preview shows what the part does and not the
        // effect of another level as well.
        if (fitted != currentUpgradeStage)
        {
            SetUpgrade(currentUpgradeType, fitted);
        }
        string[] matching = [.. Sockets[index].matchingSubParts.Select(part => part.invId)];
        subPartPicker.OpenFor(PlayerData.GetItems(item => matching.Contains(item.id)));
        // Another socket can be chosen while the picker is still open; removing the handler before
        // adding it keeps it subscribed once.
        subPartPicker.ClosedEvent.Remove(SubPartPickingCancelled);
        subPartPicker.ClosedEvent.Add(SubPartPickingCancelled);
        // Stays hidden until SubPartFocused finds a part to install.
        subPartInstallButton.SetActive(false);
        ShowRemoveButton(GetUsedSubPart(currentUpgradeType, index));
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
        PopupButtonParams.Grey("popup_no"),
        PopupButtonParams.Orange("button_text_hard_icon", BuySocketAction, $"{RemoteConfig.Instance.ExtraSocketPrice}")));

    public void BuySocketAction()
    {
        // The socket is unlocked only after the spending has succeeded; otherwise the method ends
        // with the car unchanged.
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, (int)RemoteConfig.Instance.ExtraSocketPrice))
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
            return;
        }
        playerCar.UnlockExtraSocket(currentUpgradeType);
        SetUpgrade(currentUpgradeType);
        autoSetDisabled = false;
        RefreshMaxUpButton();
    }

    public void InstallSelectedSubPartAction()
    {
        // Without a focused part, or with an id that Cars can't resolve, nothing is installed.
        if (selectedSubPartId == null || Cars.GetSubPart(selectedSubPartId) is not { } part)
        {
            return;
        }
        if (GetUsedSubPart(currentUpgradeType, selectedSubPartSocket) is { } fitted)
        {
            // Installing overwrites the rarity stored for the socket and adds no item for the old
            // part, so the player has to agree first. The install runs only from the callback.
            subPartReplacePrompt.ShowFor(fitted, part, () => InstallSelectedSubPartConfirmed(part));
        }
        else
        {
            InstallSelectedSubPartConfirmed(part);
        }
    }

    public void RemoveSubPart()
    {
        // Kept in a local, because closing the picker can run SubPartPickingCancelled, which
        // resets the field; the last line needs the index to choose the same socket again.
        var socket = selectedSubPartSocket;
        if (GetUsedSubPart(currentUpgradeType, socket) is not { } part)
        {
            return;
        }
        var cost = RemoteConfig.Instance.GetSubpartRemovalCost(part.rarity);
        // A null cost makes the removal free. Otherwise the payment must succeed before the part
        // leaves the car.
        if (cost != null && !PlayerData.TrySpendingCurrency(cost.currencyType, cost.cost))
        {
            Log.Warning("Not enough premium");
            PopupManager.CreateInsufficientFundsPopup(cost.currencyType, null);
            return;
        }
        playerCar.RemoveSubPart(currentUpgradeType, socket);
        PlayerData.AddItem(part.invId, 1);
        Cars.MarkPlayerCarUpgraded();
        subPartPicker.Close();
        SubPartSocketSelected(socket);
    }

    /// <summary>The part fitted in a socket, or none.</summary>
    public SubPart? GetUsedSubPart(UpgradeType type, int socket)
    {
        // The car is asked only for a rarity; the part itself is the one in Cars.subParts with
        // that rarity and the part type of the socket.
        var rarity = playerCar.GetSubPartRarity(type, socket);
        return rarity == SubPartRarity.None
            ? null
            : Array.Find(Cars.subParts, part => part.rarity == rarity && part.type == playerCarData.upgradeGroups[type].sockets[socket].partType);
    }

    private void RefreshStats()
    {
        // Stats and rating are worked out from these two collections before they are altered for
        // the preview, so the order of the steps matters.
        var (levels, parts) = (playerCar.GetUsedUpgrades(), playerCar.GetUsedSubParts());
        var before = playerCarData.GetUpgradedStats(levels, parts);
        var rating = playerCarData.GetUpgradedRating(levels, parts);
        levels[currentUpgradeType] = currentUpgradeStage;
        if (selectedSubPartId != null && Cars.GetSubPart(selectedSubPartId) is { } part)
        {
            parts.SetPartRarity(currentUpgradeType, selectedSubPartSocket, (int)part.rarity);
        }
        // The second argument is the difference: a stat that goes from 200 to 215 is passed as 200
        // and 15.
        statDisplay.Set(before, playerCarData.GetUpgradedStats(levels, parts) - before);
        statDisplay.SetRating(rating, playerCarData.GetUpgradedRating(levels, parts));
    }

    private void RefreshSubPartSockets()
    {
        socketRow.SetActive(playerCarData.subparts_socket_visibility);
        for (var i = 0; i < socketDisplays.Length; i++)
        {
            // The number of displays is fixed while the number of sockets depends on the kind:
            // with 5 displays and 3 sockets, those at 3 and 4 are switched off.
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
        // Only the last socket can be the one for sale: with 4 sockets that is index 3, and with
        // template 1 there is none.
        var isExtra = index == Sockets.Length - 1 && playerCarData.subPartTemplateIndex != TemplateWithoutExtraSocket;
        display.premiumSubPart = isExtra;
        // The first case that applies wins. A fitted part shows whatever the level, and an extra
        // socket below its required level shows as locked before it is offered for sale.
        if (playerCar.GetSubPartRarity(currentUpgradeType, index) is not SubPartRarity.None and var rarity)
        {
            display.SetPart(socket.partType, rarity);
        }
        else if (playerCar.GetMaxOwnedStage(currentUpgradeType, withDelivered: false) < socket.requiredLevel)
        {
            display.SetLocked();
        }
        else if (isExtra && !playerCarData.additional_sockets.ContainsKey(currentUpgradeType))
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
        // The price is added only when it is above 0; a null or zero cost leaves the plain text.
        if (RemoteConfig.Instance.GetSubpartRemovalCost(fitted.rarity) is { cost: > 0 } cost)
        {
            text += $"  {FormatHelper.FormatAmount(cost.cost)} {MenuSprites.GetCurrencyTextTag(cost.currencyType, 0)}";
        }
        removeButtonText.SetLabelText(text);
    }

    private void SubPartFocused()
    {
        // With nothing in focus the id becomes null, which hides the install button and takes the
        // part out of the preview at the refresh.
        selectedSubPartId = subPartPicker.GetFirstFocusedSubPart()?.invId;
        subPartInstallButton.SetActive(selectedSubPartId != null);
        Refresh();
    }

    private void SubPartPickingCancelled()
    {
        // The choice is cleared before the refresh, so that the stats fall back to the parts that
        // are really fitted.
        subPartPicker.ClosedEvent.Remove(SubPartPickingCancelled);
        (selectedSubPartSocket, selectedSubPartId) = (NoSocket, null);
        FocusSocket();
        Refresh();
    }

    private void InstallSelectedSubPartConfirmed(SubPart part)
    {
        // The item leaves the inventory before the car changes, so a part that can't be removed
        // there is not fitted.
        if (!PlayerData.TryRemoveItem(part.invId, 1))
        {
            Log.Warning($"Player doesnt own part: {part.invId}");
            return;
        }
        // Has to come before the picker closes, since closing can reset selectedSubPartSocket.
        playerCar.SetSubPartRarity(currentUpgradeType, selectedSubPartSocket, part.rarity);
        Cars.MarkPlayerCarUpgraded();
        subPartPicker.Close();
        GameAnalytics.ReportSubPartInstall(playerCar.carId, part);
    }

    private void FocusSocket()
    {
        foreach (var display in socketDisplays)
        {
            display.SetFocused(display.socketIndex == selectedSubPartSocket);
        }
    }
}
