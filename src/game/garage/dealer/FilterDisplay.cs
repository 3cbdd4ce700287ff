/*
 * Turns the chosen filter into the caption's text key; types other than manufacturer and tier
 * leave the caption unchanged.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Says below the list of filters what the one in the middle leads to.</summary>
public sealed class FilterDisplay : Component
{
    public required TMProLocalizedLabel label;

    public void SetFilter(CarFilterType filter, string id)
    {
        if (filter == CarFilterType.Manufacturer)
        {
            label.Refresh("dealer_tap_to_see_cars_manu", "THIS MANU");
        }
        else if (filter == CarFilterType.Tier)
        {
            // Drops the prefix, so "T3" gives "3", while an id of one character is used whole.
            // With five race tiers, "6" means the bosses.
            var tier = id.Length > 1 ? id[1..2] : id;
            var isBossTier = tier == $"{GameData.instance.raceTiers.Length + 1}";
            label.Refresh(isBossTier ? "boss_cars_pin_description" : "dealer_tap_to_see_cars_tier", tier);
        }
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
