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
}
