/*
 * Lists the player's loose parts by type and sells the chosen ones after a question. Refresh fills
 * the picker for the current type, and the picker holds the selection, which is read anew for the
 * value, the question and the sale. While the window is enabled, each change of the selection
 * updates the value through FocusChangedEvent.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The window in which the player sells loose parts for cash.</summary>
public sealed class SubPartMarketWindow : Window, IEscapeBackable
{
    /// <summary>
    /// The order is the one in which the arrows go through the types. The first and the last entry
    /// are the ends, where Refresh switches off the arrow that leads further.
    /// </summary>
    private static readonly SubPartType[] Types =
        [SubPartType.All, SubPartType.Power, SubPartType.Weight, SubPartType.Grip, SubPartType.Gearbox, SubPartType.NitroPower];

    public required SubPartPicker subPartPicker;
    public required OptionCycler tierCycler;
    public required Label selectedItemValueDisplay;

    /// <summary>The value and the button that sells; there is nothing to sell before something is chosen.</summary>
    public required SceneObject saleGroup;

    /// <summary>The type of part that is listed.</summary>
    public SubPartType currentSelected { get; private set; } = SubPartType.All;

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    public void EscapeButtonAction() => Hide();

    public void Refresh()
    {
        // GetOwned lets through only items that are sub parts, so the lookup of the type finds one
        // for each item here.
        subPartPicker.OpenFor(SubPartCards.GetOwned().Where(item =>
            currentSelected == SubPartType.All || CarCatalogue.GetSubPart(item.id)!.type == currentSelected));
        tierCycler.Set(
            MenuSprites.Instance.GetSubPartIcon(currentSelected)!, currentSelected != Types[0], currentSelected != Types[^1]);
        // OpenFor drops the selection without firing FocusChangedEvent, so the old value would
        // stay on the screen without this call.
        RefreshValue();
    }

    public int GetSelectedItemValue() => SubPartMarket.GetPrice(subPartPicker.GetAllFocusedSubParts());

    /// <summary>Goes on to another type of part; the selection is lost.</summary>
    public void TierChanged(int delta)
    {
        // The clamp stops at both ends instead of going round: from Grip at 3, a delta of 1 gives
        // Gearbox at 4, while -1 from All stays at 0.
        currentSelected = Types[Math.Clamp(Array.IndexOf(Types, currentSelected) + delta, 0, Types.Length - 1)];
        Refresh();
    }

    /// <summary>
    /// The count and the amount are worked out when the question is asked; the sale itself reads
    /// the selection again on confirmation.
    /// </summary>
    public void SellAction() => PopupManager.Ask(new Question(
        "",
        "subparts_selling_warning",
        PopupButtonParams.Grey("popup_no"),
        PopupButtonParams.Green("popup_yes", SellSelectedItemsConfirmed))
    {
        BodyParameters =
        [
            $"{subPartPicker.GetAllFocusedSubParts().Sum(item => item.quantity)}",
            $"{MenuSprites.GetCurrencyTextTag(CurrencyType.Cash, 0)} {FormatHelper.FormatAmount(GetSelectedItemValue())}",
        ],
    });

    protected override void OnCreated() => tierCycler.SetChangeAction(TierChanged);

    protected override void OnEnabled() => subPartPicker.FocusChangedEvent.Add(RefreshValue);

    protected override void OnDisabled()
    {
        // Undoes what OnEnabled added, so that opening the window again doesn't leave RefreshValue
        // subscribed twice.
        subPartPicker.FocusChangedEvent.Remove(RefreshValue);
    }

    private void SellSelectedItemsConfirmed()
    {
        if (!SubPartMarket.TrySell(subPartPicker.GetAllFocusedSubParts()))
        {
            Log.Error("Error sell");
            return;
        }
        // Lists what is left and clears the selection, which still names the sold parts.
        Refresh();
        if (MenuControl.instance?.GetCurrentPaneType() == PaneType.CombiningLootbox)
        {
            MenuControl.instance.RefreshCurrentPane();
        }
    }

    private void RefreshValue()
    {
        var value = GetSelectedItemValue();
        selectedItemValueDisplay.Text = $"+{FormatHelper.FormatAmount(value)}";
        // With nothing chosen the value is 0, and the row with the sell button goes away.
        saleGroup.SetActive(value > 0);
    }
}
