using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using ZLT.Json;

namespace VortaRun.Game.LiveOps;

// Boxes that cost nothing but time.
public sealed partial class LootboxManager
{
    public const string PrefsKey = "LB";

    private const int SecondsPerMinute = 60;

    private List<LootboxMeta> lootboxMetas = [];

    /// <summary>Raised when a free box may have changed between waiting and ready.</summary>
    public static GameEvent TimeLootboxStatusChangedEvent { get; } = new();

    public bool AnyTimeLootboxClaimable => TimeLootboxes.Any(lootbox => GetSecondsUntilLootboxClaim(lootbox.id) <= 0);

    private static IEnumerable<LootboxData> TimeLootboxes =>
        GameData.instance.lootboxes.Where(lootbox => lootbox.reqCurrencyType == LootboxPurchaseCurrency.Time);

    /// <summary>Reads anew when the free boxes were last taken.</summary>
    public void Load()
    {
        lootboxMetas = [];
        if (!string.IsNullOrEmpty(SaveManager.Instance.GetString(PrefsKey)))
        {
            SaveManager.Instance.TryLoadBlock(PrefsKey, Read);
        }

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
        lootboxMetas.RemoveAll(meta => meta.id == lootboxId);
        lootboxMetas.Add(new LootboxMeta { id = lootboxId, timeClaimed = GameEngine.Clock.UtcNow });
        SaveManager.Instance.SetString(PrefsKey, JsonMapper.ToJson(new SaveContainer { metas = lootboxMetas }));
        TimeLootboxStatusChanged();
    }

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
        var wait = TimeLootboxes.Select(lootbox => GetSecondsUntilLootboxClaim(lootbox.id)).DefaultIfEmpty().Min();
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
    }

    /// <summary>The saved block of the free boxes.</summary>
    public sealed class SaveContainer
    {
        public List<LootboxMeta> metas = [];
    }
}
