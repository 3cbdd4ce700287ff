using System.Globalization;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>The usual element of horizontal lists: a picture with a name that can be chosen.</summary>
public sealed class ButtonListItem : Component
{
    public const string TemplatePath = "Prefabs/ButtonListItem";
    public const string FilterTemplatePath = "Prefabs/FilterButtonListItem";

    public required MenuButton button;
    public required TMLocalizedLabel nameDisplay;
    public required SpriteRenderer iconRenderer;
    public required SpriteRenderer iconBgRenderer;
    public StateController? animator;

    public Type type;
    public string itemId = "";

    private Action<Type, string>? onPressAction;

    /// <summary>What an element stands for.</summary>
    public enum Type
    {
        FilterTier = 0,
        FilterManufacturer = 1,
        Car = 2,
        Upgrade = 3,
        GarageCar = 4,
        Decal = 5,
        Daily = 6,
    }

    public static ButtonListItem? Create() => CreationHelper.Spawn<ButtonListItem>(TemplatePath, Vector3.Zero);

    public static ButtonListItem? CreateFilter() => CreationHelper.Spawn<ButtonListItem>(FilterTemplatePath, Vector3.Zero);

    public void SetRoller(Roller roller) => button.roller = roller;

    /// <summary>Shows a tier by its number; the number after the last tier stands for the cars of the bosses.</summary>
    public void SetTier(string tier)
    {
        type = Type.FilterTier;
        itemId = "T" + tier;
        if (int.Parse(tier, CultureInfo.InvariantCulture) == GameData.instance.raceTiers.Length + 1)
        {
            nameDisplay.Refresh("boss_cars_pin_title");
            iconRenderer.Sprite = MenuSprites.GetTierSprite("boss");
        }
        else
        {
            nameDisplay.Refresh("dealer_tier", tier);
            iconRenderer.Sprite = MenuSprites.GetTierSprite(tier);
        }
    }

    public void SetAction(Action<Type, string>? onPressAction) => this.onPressAction = onPressAction;

    public void PressedAction() => onPressAction?.Invoke(type, itemId);

    /// <summary>Lights the element up while it is the chosen one.</summary>
    public void SetBgAnimation(bool active)
    {
        iconBgRenderer.Object.SetActive(active);
        animator?.SetTrigger(active ? "SetActive" : "SetInactive");
    }
}
