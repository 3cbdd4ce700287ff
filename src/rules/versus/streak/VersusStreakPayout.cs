using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Gives the player what a step of the streak pays.</summary>
public static class VersusStreakPayout
{
    public static void GiveStreakReward(VersusStreakReward reward)
    {
        if (reward.Currency is { } currency)
        {
            PlayerData.AddCurrency(currency, reward.quantity, refresh: true);
            return;
        }
        switch (reward.variant)
        {
            case VersusStreakReward.Variant.Part or VersusStreakReward.Variant.Blueprint:
                PlayerData.AddItem(reward.detailId, 1);
                break;
            case VersusStreakReward.Variant.Lootbox:
                LootboxManager.Instance.AwardLootboxAndPlayAnimation(reward.detailId);
                break;
            default:
                Log.Warning($"[VersusPane] Unsupported reward type: {reward.variant}");
                break;
        }
    }
}
