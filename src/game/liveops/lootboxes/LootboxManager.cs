/*
 * Finds lootboxes in the game data, unpacks them and books their contents to the player.
 * AwardLootboxAndPlayAnimation goes the whole way: look up the data, unpack it, give the drops,
 * show the window. The steps can also be called singly, but GetUnpackedLootbox gives the player
 * nothing until its result is passed to GiveDropsToPlayer, which books the drops again at each
 * call.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

/// <summary>The boxes that the player can open.</summary>
public sealed class LootboxManager : MonoSingleton<LootboxManager>
{
    private readonly LootboxUnpacker unpacker = new();

    /// <summary>Raised when a box that opens after a time changes its state.</summary>
    public static GameEvent TimeLootboxStatusChangedEvent { get; } = new();

    /// <summary>Boxes come into the game with the first boss.</summary>
    public bool AreLootboxesEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    /// <summary>Whether any box that opens after a time is ready.</summary>
    public bool AnyTimeLootboxClaimable => false;

    /// <summary>
    /// Returns the first box whose id matches exactly, upper and lower case included. An unknown id
    /// logs a warning and gives null, which the caller has to handle.
    /// </summary>
    public LootboxData? GetLootboxData(string lootboxId)
    {
        var data = Array.Find(GameData.instance.lootboxes, lootbox => lootbox.id == lootboxId);
        if (data == null)
        {
            Log.Warning($"{GetTag()}Lootbox data not found for id: {lootboxId}");
        }

        return data;
    }

    /// <summary>
    /// Unpacks the box for the player's clamped unlocked tier and reports it as opened. Each call
    /// unpacks and reports anew, so call it once for each box that is opened and keep the result.
    /// </summary>
    public UnpackedLootbox GetUnpackedLootbox(LootboxData lootboxData)
    {
        var unpacked = unpacker.Unpack(lootboxData, RaceManager.Instance.ClampedUnlockedTier, improved: false);
        Log.Info($"{GetTag()}Lootbox {lootboxData.id} unpacked: {unpacked}");
        GameAnalytics.LootboxOpened(lootboxData.id);
        return unpacked;
    }

    /// <summary>Gives the player all that a box holds, then shows it.</summary>
    public void AwardLootboxAndPlayAnimation(string lootboxId)
    {
        // With an unknown id nothing is given or shown; GetLootboxData has already logged the
        // warning.
        if (GetLootboxData(lootboxId) is { } data)
        {
            // The drops are booked before the window is sought, so without a menu the player
            // misses the show but not the prizes.
            GiveDropsToPlayer(GetUnpackedLootbox(data), onlyImproved: false);
            if (MenuControl.instance?.lootboxUnpackWindow is { } window)
            {
                window.Show();
            }
            else
            {
                Log.Warning(GetTag() + "Cant show unpack window");
            }
        }
    }

    public void GiveDropsToPlayer(UnpackedLootbox lootbox, bool onlyImproved)
    {
        // The flag picks one of two lists of the same box: the improved drops alone, or allDrops.
        // A drop of a type not listed below is passed over.
        foreach (var drop in onlyImproved ? lootbox.improvedDrops : lootbox.allDrops)
        {
            switch (drop.type)
            {
                case LootboxDropType.CurrencyCash:
                    PlayerData.AddCurrency(CurrencyType.Cash, drop.quantity, refresh: false);
                    break;
                case LootboxDropType.CurrencyPremium:
                    PlayerData.AddCurrency(CurrencyType.Premium, drop.quantity, refresh: false);
                    break;
                case LootboxDropType.SubPart:
                    PlayerData.AddItem(drop.id, drop.quantity);
                    break;
                case LootboxDropType.Blueprint:
                    CarManager.Instance.AddBlueprint(drop.id, 1);
                    break;
            }
        }
    }
}
