using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.LiveOps;

/// <summary>Gives the player lootboxes: whoever has one to give calls <see cref="AwardLootboxAndPlayAnimation(string)"/>.</summary>
public sealed partial class LootboxManager : MonoSingleton<LootboxManager>
{
    private static readonly PerRun<bool> IsPlaying = new(() => false);

    private readonly LootboxUnpacker unpacker = new();

    /// <summary>Raised with a box that is to be shown, and with what follows on the exit.</summary>
    public static GameEvent<UnpackedLootbox, Action?> ShowingEvent { get; } = new();

    /// <summary>Whether a box is being shown; it ends when the player has left the window.</summary>
    public static ref bool isAnimationPlaying => ref IsPlaying.Value;

    /// <summary>Boxes come into the game with the first boss.</summary>
    public bool AreLootboxesEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    private static int PlayerTier => RaceManager.Instance.ClampedUnlockedTier;

    public LootboxData? GetLootboxData(string lootboxId)
    {
        var data = Array.Find(GameData.instance.lootboxes, lootbox => lootbox.id == lootboxId);
        if (data == null)
        {
            Log.Warning($"Lootbox data not found for id: {lootboxId}");
        }

        return data;
    }

    /// <summary>What the shop shows and charges for a box, in the box's currency: the operators' price, or else the content's.</summary>
    public int GetPrice(LootboxData lootbox) =>
        RemoteConfig.Instance.GetLootboxPrice(lootbox.id) is var price and not -1 ? price : lootbox.GetCost(PlayerTier);

    /// <summary>Gives the player all that a box holds, then shows it; an unknown box gives nothing.</summary>
    public void AwardLootboxAndPlayAnimation(string lootboxId)
    {
        if (GetLootboxData(lootboxId) is { } lootbox)
        {
            AwardLootboxAndPlayAnimation(lootbox, onExit: null);
        }
    }

    /// <summary>
    /// Gives the player all that a box holds, then shows it. What follows on the exit is done when the player leaves the
    /// window, and never where there is no window.
    /// </summary>
    public void AwardLootboxAndPlayAnimation(LootboxData lootbox, Action? onExit)
    {
        var unpacked = GetUnpackedLootbox(lootbox);
        GiveDropsToPlayer(unpacked, onlyImproved: false);
        PlayAnimation(unpacked, onExit);
    }

    /// <summary>Shows a box whose drops the player has already been given; one after the other when there are several.</summary>
    public void PlayAnimation(UnpackedLootbox lootbox, Action? onExit)
    {
        ShowingEvent.Fire(lootbox, onExit);
        if (!isAnimationPlaying)
        {
            Log.Warning("Cant show unpack window");
        }
    }

    public UnpackedLootbox GetUnpackedLootbox(LootboxData lootbox)
    {
        var unpacked = unpacker.Unpack(lootbox, PlayerTier, improved: false);
        Log.Info($"Lootbox {lootbox.id} unpacked: {unpacked}");
        GameAnalytics.LootboxOpened(lootbox.id);
        return unpacked;
    }

    /// <summary>Adds more to a box; <see cref="GiveDropsToPlayer"/> then gives it.</summary>
    public void ImproveLootbox(UnpackedLootbox lootbox)
    {
        unpacker.Improve(lootbox);
        Log.Info($"Lootbox improved: {lootbox}");
    }

    public void GiveDropsToPlayer(UnpackedLootbox lootbox, bool onlyImproved)
    {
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

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
    }
}
