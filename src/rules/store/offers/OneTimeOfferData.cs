/*
 * Describes a catalogue entry by which OneTimeOffers decides when to start and reveal an offer,
 * and how long it lasts.
 */
namespace VortaRun.Rules;

/// <summary>An offer that the player gets once, after something that happened in the game.</summary>
public sealed class OneTimeOfferData
{
    public string id = "";
    public Condition conditionType;
    /// <summary>
    /// Matched with a blueprint's id, or with races lost in a row: 3 starts the offer from the
    /// third loss on.
    /// </summary>
    public int conditionValue;
    /// <summary>
    /// Runs from activation, not from the start; negative counts as 0.
    /// </summary>
    public int timeHours;
    public int sessionsUntilShow;
    public int reqGameplays;
    /// <summary>
    /// Met by wins in a row too, not just losses.
    /// </summary>
    public int reqStreak;
    public int tier;
    public string lootboxId = "";
    public Reward otherReward;

    public bool HasLootbox() => lootboxId != "";

    public bool HasOtherReward() => otherReward.GetCurrencyTypeCount() > 0;

    public IEnumerable<Prize?> GetPrizes()
    {
        if (HasOtherReward())
        {
            yield return MoneyPrize.Bought(otherReward);
        }
        if (HasLootbox())
        {
            yield return LootboxPrize.Of(lootboxId);
        }
    }

    public string TitleId() => conditionType == Condition.BlueprintCarBuy
        ? "specialpack_blueprint_unlock_car_title"
        : "specialpack_losestreak_title";

    /// <summary>What starts the offer.</summary>
    public enum Condition
    {
        BlueprintCarBuy = 0,
        LoseStreak = 1,
        CloseRace = 2,
    }
}
