using VortaRun.Game.Store;

namespace VortaRun.Game.RaceSim;

/// <summary>A neon offer.</summary>
public sealed class CarNeonData
{
    public Price price;
}
