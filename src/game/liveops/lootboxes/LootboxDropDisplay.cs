/*
 * Fills a card with a lootbox drop, a part or a blueprint. Set picks the form by the type of the
 * drop: money and blueprints are written by the private methods, while a part is left to the card.
 * A blueprint of a known car also gets a picture of that car, created on first need and used again
 * later. OnFrame then shows the drawn sign only while that picture is being generated.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The card of something that a lootbox may hold: money, a part or a blueprint.</summary>
public sealed class LootboxDropDisplay : Component
{
    /// <summary>
    /// The place in the card at which the car's picture is inserted, so that the words come after
    /// it.
    /// </summary>
    private const int BeforeTheWords = 1;

    /// <summary>
    /// Null until a blueprint with a known car is shown.
    /// </summary>
    private CarPicture? carPicture;

    public required Card Card { get; init; }

    public static LootboxDropDisplay Create(float width)
    {
        var card = Ui.Card(width, "", null, "", "");
        return card.Object.AddComponent(new LootboxDropDisplay { Card = card });
    }

    public void Set(LootboxDrop drop)
    {
        switch (drop.type)
        {
            case LootboxDropType.CurrencyCash:
                SetMoney(CurrencyType.Cash, drop.quantity);
                break;
            case LootboxDropType.CurrencyPremium:
                SetMoney(CurrencyType.Premium, drop.quantity);
                break;
            // The case applies only if the catalogue knows the part. With an unknown id no case
            // matches, and the card keeps its contents.
            case LootboxDropType.SubPart when CarCatalogue.GetSubPart(drop.id) is { } part:
                Set(part);
                break;
            // Has to stand before the general blueprint case, which would look for a car that
            // belongs to the blank id.
            case LootboxDropType.Blueprint when drop.id == Blueprints.BlankBlueprintId:
                SetBlankBlueprints(drop.quantity);
                break;
            case LootboxDropType.Blueprint:
                SetBlueprint(Blueprints.GetBlueprintData(blueprint => blueprint.invId == drop.id), drop.quantity);
                break;
        }
        Card.IsFromVideo = drop.source == LootboxDrop.Source.Improved;
    }

    public void Set(SubPart part) => Card.Show(part);

    public void Set(BlueprintData blueprint) => SetBlueprint(blueprint, 1);

    public void SetBlankBlueprints(int quantity)
    {
        Card.Name.Text = LocalizationManager.GetText("blueprints_blank", $"{quantity}");
        ShowAsBlueprint();
    }

    /// <summary>The drawn sign gives its place to the car's picture as soon as there is one.</summary>
    protected override void OnFrame()
    {
        // Without a car picture the sign's colour is left alone, so money and blank blueprints on
        // a fresh card keep their sign.
        if (carPicture != null)
        {
            Card.Sign.Color = Color.White.WithAlpha(carPicture.fetcher.isGeneratingPreview ? 1 : 0);
        }
    }

    private void SetMoney(CurrencyType currency, int amount)
    {
        Card.Name.Text = LocalizationManager.GetText(currency == CurrencyType.Cash ? "ui_cash" : "ui_gold");
        Card.Sign.Sprite = MenuSprites.Instance.GetCurrencyPic(currency, 0);
        Card.Value.Text = FormatHelper.FormatAmount(amount);
        // Money has no rank, so the text left by an earlier blueprint is cleared.
        Card.Rank.Text = "";
        Card.ShowMoney(currency);
    }

    private void SetBlueprint(BlueprintData? blueprint, int quantity)
    {
        // The count and the blueprint look are set before the car is looked up, so they appear
        // even if no car is found and the method returns early.
        Card.Value.Text = $"×{quantity}";
        ShowAsBlueprint();
        if (blueprint == null || CarManager.Instance.GetCar(blueprint.carId) is not { } car)
        {
            Log.Warning($"No car for blueprint: {blueprint?.id}");
            return;
        }
        Card.Name.Text = car.displayName;
        if (carPicture == null)
        {
            // Sized in parts of the card: a width of 200 gives a picture of 192 by 120, raised by
            // 30 above the centre.
            carPicture = CarPicture.Create(Card.Width.Value * 0.96f, Card.Width.Value * 0.6f).At(Anchor.Center, 0, Card.Width.Value * 0.15f);
            Card.Insert(BeforeTheWords, carPicture);
        }
        carPicture.Show(car.id);
    }

    private void ShowAsBlueprint()
    {
        Card.Sign.Sprite = MenuSprites.Instance.blueprintIcon;
        Card.Rank.Text = LocalizationManager.GetText("blueprint_card_title");
        Card.ShowBlueprint();
    }
}
