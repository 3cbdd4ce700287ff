using VortaRun.Engine;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The colour of texts about a car; those that are put together from blueprints have one of their own.</summary>
internal static class CarTextColor
{
    public static Color Of(CarData car) =>
        car.HasBlueprintPrice() ? MenuSprites.Instance.specialCarTextColor : MenuSprites.Instance.normalCarTextColor;
}
