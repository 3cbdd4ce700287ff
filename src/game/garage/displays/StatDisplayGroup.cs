/*
 * Passes a car's stats and rating on to the displays of the single values. SetBoundsForTier has to
 * come before Set, because a bar is worked out from its bounds when the value is set and isn't
 * redrawn when they change. Nitro and the rating are optional, and calls meant for them do nothing
 * where they are absent.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The main stats of a car and its rating.</summary>
public sealed class StatDisplayGroup : Component
{
    public required StatDisplay power;
    public required StatDisplay weight;
    public required StatDisplay grip;
    public required StatDisplay gearbox;

    /// <summary>What the nitro adds and how long it burns, where cars are improved.</summary>
    public StatDisplay? nitro;

    public RatingDisplay? ratingDisplay;

    /// <summary>Scales the bars so that the cars of one tier spread over them.</summary>
    public void SetBoundsForTier(int tier)
    {
        // Tiers count from 1 and the bounds from 0, so tier 1 reads entry 0. A tier beyond the
        // last entry leaves the earlier bounds in place.
        if (tier > GameData.instance.statDisplayBounds.Length)
        {
            Log.Warning($"Tier unsupported: {tier}");
            return;
        }
        var bounds = GameData.instance.statDisplayBounds[tier - 1];
        power.SetBounds(bounds.min.power, bounds.max.power);
        weight.SetBounds(bounds.min.weight, bounds.max.weight);
        grip.SetBounds(bounds.min.grip, bounds.max.grip);
        gearbox.SetBounds(bounds.min.gearbox, bounds.max.gearbox);
        nitro?.SetBounds(bounds.min.nitroPower, bounds.max.nitroPower);
    }

    public void Set(StatGroup current)
    {
        power.Set(current.power);
        weight.Set(current.weight);
        grip.Set(current.grip);
        gearbox.Set(current.gearbox);
        nitro?.Set(current.nitroPower);
        ShowNitroTime(current.nitroTime);
    }

    /// <param name="change">What is added to the current stats.</param>
    public void Set(StatGroup current, StatGroup change)
    {
        // Needs displays that can show a change: a plain StatDisplay only logs a warning here and
        // keeps its old figure.
        power.Set(current.power, change.power);
        weight.Set(current.weight, change.weight);
        grip.Set(current.grip, change.grip);
        gearbox.Set(current.gearbox, change.gearbox);
        nitro?.Set(current.nitroPower, change.nitroPower);
        // The time has no figure of its own for a change, so the label gets the sum: 3 seconds and
        // a change of 1 read as 4.
        ShowNitroTime(current.nitroTime + change.nitroTime);
    }

    public void SetLabelColor(Color color)
    {
        if (ratingDisplay != null)
        {
            ratingDisplay.display.Color = color;
        }
        // The colour also becomes each stat's base colour, to which a changeable stat's label
        // returns before a change tints it.
        foreach (var stat in new[] { power, weight, grip, gearbox, nitro })
        {
            stat?.SetLabelColor(color);
        }
    }

    public void SetRating(int rating) => ratingDisplay?.Set(rating);

    public void SetRating(int oldRating, int newRating) => ratingDisplay?.Set(oldRating, newRating);

    public void SetRatingAnimated(int ratingFrom, int ratingTo) => ratingDisplay?.SetAnimated(ratingFrom, ratingTo);

    public void SetRatingAnimated(int ratingFrom, int ratingTo, int ratingNew) =>
        ratingDisplay?.SetAnimated(ratingFrom, ratingTo, ratingNew);

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>
    /// The seconds are part of the nitro's name, so its label's object must carry a
    /// TMProLocalizedLabel.
    /// </summary>
    private void ShowNitroTime(int seconds) =>
        nitro?.label.Object.GetComponent<TMProLocalizedLabel>()!.Refresh("ui_nitro_seconds", $"{seconds}");
}
