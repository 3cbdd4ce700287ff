using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Gives the player lootboxes: whoever has one to give calls <see cref="AwardLootboxAndPlayAnimation(string)"/>.</summary>
public sealed class LootboxManager : MonoSingleton<LootboxManager>
{
    public const string PrefsKey = "LB";

    private const int SecondsPerMinute = 60;

    private static readonly PerRun<bool> IsPlaying = new(() => false);

    private readonly LootboxUnpacker unpacker = new();

    private List<LootboxMeta> lootboxMetas = [];

    /// <summary>Raised with a box that is to be shown, and with what follows on the exit.</summary>
    public static GameEvent<UnpackedLootbox, Action?> ShowingEvent { get; } = new();

    /// <summary>Raised when a free box may have changed between waiting and ready.</summary>
    public static GameEvent TimeLootboxStatusChangedEvent { get; } = new();

    /// <summary>Whether a box is being shown; it ends when the player has left the window.</summary>
    public static ref bool isAnimationPlaying => ref IsPlaying.Value;

    /// <summary>Boxes come into the game with the first boss.</summary>
    public bool AreLootboxesEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    public bool AnyTimeLootboxClaimable => TimeLootboxes.Any(lootbox => GetSecondsUntilLootboxClaim(lootbox.id) <= 0);

    private static int PlayerTier => RaceManager.Instance.ClampedUnlockedTier;

    private static IEnumerable<LootboxData> TimeLootboxes =>
        GameData.instance.lootboxes.Where(lootbox => lootbox.reqCurrencyType == LootboxPurchaseCurrency.Time);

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
        RemotePrices.GetLootboxPrice(lootbox.id) is var price and not -1 ? price : lootbox.GetCost(PlayerTier);

    /// <summary>Takes what a box costs, or begins a free one's time anew; false with the currency that is missing, if one is.</summary>
    public bool TryPay(LootboxData lootbox, out CurrencyType? missing)
    {
        missing = null;
        if (lootbox.reqCurrencyType == LootboxPurchaseCurrency.Time)
        {
            if (GetSecondsUntilLootboxClaim(lootbox.id) > 0)
            {
                return false;
            }
            MarkLootboxClaimed(lootbox.id);
            return true;
        }
        CurrencyType? currency = lootbox.reqCurrencyType switch
        {
            LootboxPurchaseCurrency.CurrencySoft => CurrencyType.Cash,
            LootboxPurchaseCurrency.CurrencyPremium => CurrencyType.Premium,
            LootboxPurchaseCurrency.CurrencyVersus => CurrencyType.Versus,
            _ => null,
        };
        var isPaid = currency is { } type && PlayerData.TrySpendingCurrency(type, GetPrice(lootbox));
        missing = isPaid ? null : currency;
        return isPaid;
    }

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
            var prize = drop.ToPrize();
            if (Prize.Exists(prize, drop))
            {
                drop.id = prize is BlueprintPrize blueprint ? blueprint.GivenId : drop.id;
                prize.Give();
            }
        }
    }

    /// <summary>Reads anew when the free boxes were last taken.</summary>
    public void Load()
    {
        lootboxMetas = [];
        if (!string.IsNullOrEmpty(SaveManager.Instance.GetString(PrefsKey)))
        {
            SaveManager.Instance.TryLoadBlock(PrefsKey, Read);
        }

        BringClaimsBack();
        Refresh();
    }

    /// <summary>Seconds until a free box is ready; 0 or less when it is.</summary>
    public int GetSecondsUntilLootboxClaim(string lootboxId)
    {
        if (GetLootboxData(lootboxId) is not { } lootbox)
        {
            return 0;
        }

        if (lootbox.reqCurrencyType != LootboxPurchaseCurrency.Time)
        {
            Log.Warning($"Lootbox {lootboxId} is not time based");
            return 0;
        }

        return lootboxMetas.Find(meta => meta.id == lootboxId) is { } claim
            ? Math.Max((lootbox.GetCost(PlayerTier) * SecondsPerMinute) - (int)(GameEngine.Clock.UtcNow - claim.timeClaimed).TotalSeconds, 0)
            : 0;
    }

    /// <summary>Starts a free box's time anew.</summary>
    public void MarkLootboxClaimed(string lootboxId)
    {
        var before = lootboxMetas.Find(meta => meta.id == lootboxId)?.timeClaimed ?? default;
        lootboxMetas.RemoveAll(meta => meta.id == lootboxId);
        lootboxMetas.Add(new LootboxMeta { id = lootboxId, timeClaimed = GameEngine.Clock.UtcNow, claimedBefore = before });
        Save();
        TimeLootboxStatusChanged();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        AppStateEventDispatcher.WillResume.Add(BringClaimsBack);
        AppStateEventDispatcher.WillRegainFocus.Add(TimeLootboxStatusChanged);
    }

    /// <summary>A box that was taken under a date ahead counts as taken now, or when it would really have been free.</summary>
    private void BringClaimsBack()
    {
        var now = GameEngine.Clock.UtcNow;
        foreach (var claim in lootboxMetas.FindAll(meta => DateTimeStore.IsTooFar(meta.timeClaimed, now)))
        {
            var cost = GetLootboxData(claim.id)?.GetCost(PlayerTier) ?? 0;
            claim.timeClaimed = claim.claimedBefore <= now && claim.claimedBefore.AddMinutes(cost) is var free && free > now ? free : now;
            Save();
        }
    }

    private void Save() => SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(new SaveContainer { metas = lootboxMetas }));

    private int GetSecondsUntilNextLootboxClaim() =>
        TimeLootboxes.Select(lootbox => GetSecondsUntilLootboxClaim(lootbox.id)).DefaultIfEmpty().Min();

    private void Read(string saved)
    {
        if (JsonMapper.ToObject<SaveContainer>(saved) is not { metas: { } metas } || metas.Contains(null!))
        {
            throw new FormatException("No such boxes");
        }
        lootboxMetas = metas;
    }

    private void TimeLootboxStatusChanged()
    {
        TimeLootboxStatusChangedEvent.Fire();
        Refresh();
    }

    /// <summary>Looks again when the next free box is ready.</summary>
    private void Refresh()
    {
        CancelInvoke(TimeLootboxStatusChanged);
        var wait = GetSecondsUntilNextLootboxClaim();
        if (wait > 0)
        {
            Invoke(TimeLootboxStatusChanged, wait + 1);
        }
    }

    /// <summary>When a free box was last taken, in universal time.</summary>
    public sealed class LootboxMeta
    {
        public string id = "";
        public DateTime timeClaimed;

        /// <summary>The time before that.</summary>
        public DateTime claimedBefore;
    }

    /// <summary>The saved block of the free boxes.</summary>
    public sealed class SaveContainer
    {
        public List<LootboxMeta> metas = [];
    }
}
