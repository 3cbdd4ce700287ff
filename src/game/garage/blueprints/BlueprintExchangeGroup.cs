using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Trades blank blueprints for a lootbox; it is not there before the player has a blank one.</summary>
public sealed class BlueprintExchangeGroup : Component
{
    private const float Height = 72;

    public required Element group;
    public required Label ownedCountDisplay;
    public required LootboxDisplay pic;
    public required ButtonElement button;

    /// <summary>Chooses what is offered here.</summary>
    public required string placingId;

    private BlankBlueprintLootboxData? exchangeData =>
        Array.Find(GameData.instance.blankBlueprintLootboxes, entry => entry.placeId == placingId);

    public static Stack Build(string placingId, float width, out BlueprintExchangeGroup exchange)
    {
        var (pic, count) = (LootboxDisplay.Create(Height), Ui.Text("", TextStyles.Text.Running()));
        var button = Ui.Button(ButtonColor.Grey, "").Saying("blueprints_trade_button").Sized(Length.Fill, 60);
        var row = Ui.Row(10, Ui.Icon("blueprint", 30, Palette.Blueprint), count, button, pic).Sized(width, Height);
        exchange = row.Object.AddComponent(
            new BlueprintExchangeGroup { group = row, ownedCountDisplay = count, pic = pic, button = button, placingId = placingId });
        button.Calls(exchange.PressedAction);
        return row;
    }

    public void Refresh()
    {
        var blank = Blueprints.GetBlankBlueprintCount();
        group.Object.SetActive(blank > 0 && exchangeData != null);
        if (exchangeData is not { } entry)
        {
            return;
        }
        ownedCountDisplay.Text = $"{blank}/{entry.reqBlueprintCount}";
        button.State = blank >= entry.reqBlueprintCount ? ButtonState.Normal : ButtonState.Disabled;
        if (LootboxManager.Instance.GetLootboxData(entry.lootboxId!) is { } lootbox)
        {
            pic.Set(lootbox);
        }
    }

    public void PressedAction()
    {
        if (exchangeData is not { } entry || Blueprints.GetBlankBlueprintCount() < entry.reqBlueprintCount)
        {
            return;
        }
        var popup = PopupManager.GetTradeBlueprintsPopup();
        popup.Init(null);
        popup.HideLabel();
        popup.SetBody("blueprints_trade", $"{entry.reqBlueprintCount}");
        popup.SetButtons(PopupButtonParams.Grey("popup_no"), PopupButtonParams.Green("popup_yes", TradeBlueprints));
    }

    public void TradeBlueprints()
    {
        if (exchangeData is { } entry && Blueprints.TrySpendingBlankBlueprints(entry.reqBlueprintCount))
        {
            LootboxManager.Instance.AwardLootboxAndPlayAnimation(entry.lootboxId!);
            Refresh();
        }
    }
}
