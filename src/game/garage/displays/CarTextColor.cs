using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The colour of texts about a car; those that are put together from blueprints have one of their own.</summary>
internal static class CarTextColor
{
    public static Color Of(CarData car) =>
        car.HasBlueprintPrice() ? MenuSprites.Instance.specialCarTextColor : MenuSprites.Instance.normalCarTextColor;
}
