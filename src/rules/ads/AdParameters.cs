using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace ZLT.Ads;

/// <summary>The identifiers under which the game asks for advertisements.</summary>
public sealed record AdParameters
{
    public const string rewardedVideoPrefix = "ads_admob_fs_video_";

    private static readonly PerRun<AdParameters> Current = new(() => new());

    /// <summary>The parameters in force; empty ones until the ads start.</summary>
    public static AdParameters current
    {
        get => Current.Value;
        set => Current.Value = value;
    }

    public string entryInterstitialAdUnitId { get; init; } = "";

    public string ingameInterstitialAdUnitId { get; init; } = "";

    /// <summary>The id of the video of each slot.</summary>
    public IReadOnlyDictionary<int, string> rewardedVideoAdUnitId { get; init; } = new Dictionary<int, string>();

    /// <summary>None until the build has a place for a banner.</summary>
    public string phoneBannerAdUnitId { get; init; } = "";

    /// <summary>Whether everyday events get into the log.</summary>
    public bool logsEnabled { get; init; }

    /// <summary>Whether test advertisements come.</summary>
    public bool debugAdsEnabled { get; init; }

    /// <summary>The same switches with the ids that the build is set up with.</summary>
    public AdParameters WithIds() => this with
    {
        entryInterstitialAdUnitId = ParameterManager.Instance.Get("ads_admob_fs_entry_md") ?? "",
        ingameInterstitialAdUnitId = ParameterManager.Instance.Get("ads_admob_fs_ingame_md") ?? "",
        logsEnabled = logsEnabled || GameEngine.Options.IsDevelopment,
        rewardedVideoAdUnitId = LoadRewardedVideoAdUnitIds(),
    };

    public string GetRewardedVideoAdUnitId(int adSlot) => rewardedVideoAdUnitId.GetValueOrDefault(adSlot, "");

    /// <summary>The slot of a video; 0 when the id names none.</summary>
    public int GetRewardedVideoAdSlot(string adUnitId) => rewardedVideoAdUnitId.FirstOrDefault(pair => pair.Value == adUnitId).Key;

    private static SortedDictionary<int, string> LoadRewardedVideoAdUnitIds()
    {
        SortedDictionary<int, string> ids = [];
        foreach (var (key, id) in ParameterManager.Instance.GetAll(key => key.StartsWith(rewardedVideoPrefix)))
        {
            if (int.TryParse(key[rewardedVideoPrefix.Length..], out var slot))
            {
                ids[slot] = id;
            }
        }

        return ids;
    }
}
