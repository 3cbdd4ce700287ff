/*
 * Keeps, for each place, whether its advertisement is loading or loaded, and reports the outcomes
 * as events carrying that place. Load moves a place from loading to loaded, and Show takes it out
 * again, so each show needs a load of its own.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Shows test advertisements at every place of the game.</summary>
public sealed class AdsStandIn(ServiceEnvironment environment) : StandIn(environment), IAds
{
    private readonly HashSet<AdPlace> loaded = [];
    private readonly HashSet<AdPlace> loading = [];

    public GameEvent<AdPlace> Loaded { get; } = new();

    public GameEvent<AdPlace> LoadFailed { get; } = new();

    public GameEvent<AdPlace> RewardEarned { get; } = new();

    public GameEvent<AdPlace> RewardMissed { get; } = new();

    public GameEvent<AdPlace> Dismissed { get; } = new();

    public GameEvent<AdPlace> ShowFailed { get; } = new();

    public bool IsLoaded(AdPlace place) => loaded.Contains(place);

    public void Load(AdPlace place)
    {
        // Add gives false for a place already loading. A repeated Load thus returns without an
        // event of its own.
        if (loaded.Contains(place) || !loading.Add(place))
        {
            return;
        }
        Answer($"load {place}", () => loaded.Add(place)).Then(call =>
        {
            // Cleared on success and failure alike, before the event, so a handler of LoadFailed
            // can call Load again straight away.
            loading.Remove(place);
            (call.IsSuccess ? Loaded : LoadFailed).Fire(place);
        });
    }

    public void Show(AdPlace place)
    {
        // Remove both uses up the advertisement and tells whether there was one.
        var wasLoaded = loaded.Remove(place);
        var isRewarded = place.Kind == AdKind.RewardedVideo;
        AskPlayer($"show {place}", () => AdScreen.Open(isRewarded, wasLoaded), answer => answer.Accepted)
            .Then(call =>
            {
                if (!call.IsSuccess)
                {
                    ShowFailed.Fire(place);
                    return;
                }
                // An interstitial ends in Dismissed alone; a video first says whether the reward
                // was earned or missed.
                if (isRewarded)
                {
                    (call.Value ? RewardEarned : RewardMissed).Fire(place);
                }
                Dismissed.Fire(place);
            });
    }
}
