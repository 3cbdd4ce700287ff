/*
 * Hands out interstitials, rewarded videos and banners whose events are raised on a short-lived
 * background thread. Loads and shows go through the base class's Answer and AskPlayer, and their
 * results pass through OnOwnThread, which waits until the handlers are done. Interstitials and
 * rewarded videos are the same AdObject and differ in the screen they open. A banner instead keeps
 * a strip on the screen for as long as it is both loaded and visible.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>An advertising network with test advertisements, calling back on a thread of its own as the real one does.</summary>
public sealed class AdNetworkStandIn(ServiceEnvironment environment) : StandIn(environment), IAdNetwork
{
    /// <summary>
    /// Shared by the advertisements of this network, so that screens of different objects also get
    /// different numbers.
    /// </summary>
    private int shown;

    /// <summary>What the last configuration said about the player.</summary>
    public AdRequestSettings Settings { get; private set; } = new();

    public void Configure(AdRequestSettings settings)
    {
        Note("configure");
        // The new settings replace the old ones as a whole; nothing is merged.
        Settings = settings;
    }

    public ServiceCall<bool> Initialize() => Answer("initialize", () => true);

    public IAdObject CreateInterstitial(string adUnitId) => new AdObject(this, adUnitId, isRewarded: false);

    public IRewardedAd CreateRewarded(string adUnitId) => new AdObject(this, adUnitId, isRewarded: true);

    public IBannerAd CreateBanner(string adUnitId) => new BannerAd(this, adUnitId);

    // Waiting for the thread keeps the order of all answers, and with it the tests, repeatable.
    private static void OnOwnThread(Action report)
    {
        var thread = new Thread(() => Run(report)) { IsBackground = true, Name = "Ad network" };
        thread.Start();
        // Handlers run on the other thread but finish before the caller goes on. A handler must
        // therefore not wait for the calling thread, as both would then stand still.
        thread.Join();
    }

    private static void Run(Action report)
    {
        // An exception that escapes a thread ends the process, so a fault in a handler is logged
        // here. The rest of that report is skipped.
        try
        {
            report();
        }
        catch (Exception fault)
        {
            Log.Exception(fault, "ad network");
        }
    }

    private sealed class AdObject(AdNetworkStandIn network, string adUnitId, bool isRewarded) : IRewardedAd
    {
        /// <summary>
        /// Volatile because it is written on the network's thread and read from others.
        /// </summary>
        private volatile bool isLoaded;

        public event Action? Loaded;

        public event Action<string>? LoadFailed;

        public event Action? Opening;

        public event Action? Clicked;

        public event Action<string>? ShowFailed;

        public event Action? Closed;

        public event Action? RewardEarned;

        public bool IsLoaded => isLoaded;

        public void Load() => network.Answer($"load {adUnitId}", () => true).Then(call => OnOwnThread(() =>
        {
            // Set before the events, so a handler of Loaded can call Show at once. A failed load
            // also clears an earlier success.
            isLoaded = call.IsSuccess;
            if (call.IsSuccess)
            {
                Loaded?.Invoke();
            }
            else
            {
                LoadFailed?.Invoke(call.Error!.Message);
            }
        }));

        public void Show()
        {
            // Read first, then cleared: a second Show without a new Load finds false and ends in
            // ShowFailed.
            var wasLoaded = isLoaded;
            isLoaded = false;
            network.AskPlayer($"show {adUnitId}", () => Open(wasLoaded), answer => answer.Accepted).Then(call => OnOwnThread(() =>
            {
                if (!call.IsSuccess)
                {
                    ShowFailed?.Invoke(call.Error!.Message);
                    return;
                }
                // The reward comes before the closing, so a handler of Closed can already know
                // whether it was earned.
                if (call.Value)
                {
                    RewardEarned?.Invoke();
                }
                Closed?.Invoke();
            }));
        }

        private ServiceScreen Open(bool wasLoaded)
        {
            // This throws if nothing was loaded, which keeps Opening from being raised for a show
            // that fails.
            var screen = AdScreen.Open(isRewarded, wasLoaded, ++network.shown, () => OnOwnThread(() => Clicked?.Invoke()));
            OnOwnThread(() => Opening?.Invoke());
            return screen;
        }
    }

    private sealed class BannerAd(AdNetworkStandIn network, string adUnitId) : IBannerAd
    {
        /// <summary>
        /// Exists exactly while the banner is visible and loaded, which Refresh maintains.
        /// </summary>
        private BannerStrip? strip;
        private bool isLoaded;
        private bool isVisible;

        public event Action? Loaded;

        public event Action<string>? LoadFailed;

        public event Action? Clicked;

        public bool IsVisible
        {
            get => isVisible;
            set
            {
                isVisible = value;
                Refresh();
            }
        }

        public void Load() => network.Answer($"load {adUnitId}", () => true).Then(call =>
        {
            // A later failure does not undo an earlier success: true | false stays true, and the
            // strip remains on the screen.
            isLoaded |= call.IsSuccess;
            // The strip is updated here rather than inside OnOwnThread, since only the events
            // belong on the network's thread.
            Refresh();
            OnOwnThread(() =>
            {
                if (call.IsSuccess)
                {
                    Loaded?.Invoke();
                }
                else
                {
                    LoadFailed?.Invoke(call.Error!.Message);
                }
            });
        });

        /// <summary>
        /// Disposing only hides the banner. The loaded state stays, so making it visible again
        /// would show a new strip.
        /// </summary>
        public void Dispose() => IsVisible = false;

        private void Refresh()
        {
            if (isVisible && isLoaded)
            {
                // Refresh may run repeatedly in the same state, so an existing strip is kept
                // instead of a second being stacked on it.
                strip ??= BannerStrip.Show(() => OnOwnThread(() => Clicked?.Invoke()));
            }
            else
            {
                strip?.Object.Destroy();
                strip = null;
            }
        }
    }
}
