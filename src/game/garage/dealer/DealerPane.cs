using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The dealer's screen, on which cars are looked at and bought.</summary>
public sealed class DealerPane : Pane
{
    /// <summary>Whether another screen opened the dealer on a car or tier of its choice.</summary>
    public bool dealerIsPreset { get; private set; }

    public bool dealerEnteredFromMain { get; private set; }

    public void EnteredFromMain()
    {
        Log.Info("Entering from main");
        dealerIsPreset = false;
        dealerEnteredFromMain = true;
    }

    /// <summary>The car to show first; none for all cars of a tier.</summary>
    public string? presetCarId { get; private set; }

    public int? presetTier { get; private set; }

    public void SetForSpecificCar(string carId) => Preset(carId, null);

    public void SetForSpecificTier(int tier) => Preset(null, tier);

    private void Preset(string? carId, int? tier)
    {
        (presetCarId, presetTier) = (carId, tier);
        dealerIsPreset = true;
        dealerEnteredFromMain = false;
    }
}
