using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>An advertising network with test advertisements, calling back on a thread of its own as the real one does.</summary>
public sealed class AdNetworkStandIn(ServiceEnvironment environment) : StandIn(environment), IAdNetwork
{
    /// <summary>What the last configuration said about the player.</summary>
    public AdRequestSettings Settings { get; private set; } = new();

    public void Configure(AdRequestSettings settings)
    {
        Note("configure");
        Settings = settings;
    }

    public ServiceCall<bool> Initialize() => Answer("initialize", () => true);

    public IAdObject CreateInterstitial(string adUnitId) => new AdObject(this, adUnitId, isRewarded: false);

    public IRewardedAd CreateRewarded(string adUnitId) => new AdObject(this, adUnitId, isRewarded: true);

    public IAdBanner CreateBanner(string adUnitId, int width, int height, AdBannerPosition position) => new Banner(this, adUnitId);

    // Waiting for the thread keeps the order of all answers, and with it the tests, repeatable.
    private static void OnOwnThread(Action report)
    {
        var thread = new Thread(() => Run(report)) { IsBackground = true, Name = "Ad network" };
        thread.Start();
        thread.Join();
    }

    private static void Run(Action report)
    {
        try
        {
            report();
        }
        catch (Exception fault)
        {
            Log.Exception(fault, "ad network");
        }
    }

    private class AdObject(AdNetworkStandIn network, string adUnitId, bool isRewarded) : IRewardedAd
    {
        private volatile bool isLoaded;
        private bool isDisposed;

        public event Action? Loaded;

        public event Action<string>? LoadFailed;

        public event Action? Opening;

        public event Action<string>? ShowFailed;

        public event Action? Closed;

        public event Action? RewardEarned;

        public bool IsLoaded => isLoaded;

        protected AdNetworkStandIn Network { get; } = network;

        public void Load() => Network.Answer($"load {adUnitId}", () => true).Then(call => Raise(() =>
        {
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

        public virtual void Show()
        {
            var wasLoaded = isLoaded;
            isLoaded = false;
            Network.AskPlayer($"show {adUnitId}", () => Open(wasLoaded), answer => answer.Accepted).Then(call => Raise(() =>
            {
                if (!call.IsSuccess)
                {
                    ShowFailed?.Invoke(call.Error!.Message);
                    return;
                }
                if (call.Value)
                {
                    RewardEarned?.Invoke();
                }
                Closed?.Invoke();
            }));
        }

        public void Dispose() => isDisposed = true;

        private ServiceScreen Open(bool wasLoaded)
        {
            var screen = AdScreen.Open(isRewarded, wasLoaded);
            Raise(() => Opening?.Invoke());
            return screen;
        }

        private void Raise(Action report)
        {
            if (!isDisposed)
            {
                OnOwnThread(report);
            }
        }
    }

    private sealed class Banner(AdNetworkStandIn network, string adUnitId) : AdObject(network, adUnitId, isRewarded: false), IAdBanner
    {
        // The desktop keeps no room for banners: showing and hiding one is only noted.
        public override void Show() => Network.Note("show banner");

        public void Hide() => Network.Note("hide banner");
    }
}
