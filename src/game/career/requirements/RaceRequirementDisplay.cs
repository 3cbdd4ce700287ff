using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Has room for the picture and the name of what a race asks for; it only comes and goes.</summary>
public sealed class RaceRequirementDisplay : Component
{
    public required Picture pic { get; init; }

    public required Label carName { get; init; }

    public void SetActive(bool active) => Object.SetActive(active);

    public void ShowTier(int tier)
    {
    }

    public void ShowCar(string carId)
    {
    }

    public void ShowBrand(string brandId)
    {
    }
}
