using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>All stand-ins of one run, with the controls that tests and developers use.</summary>
public sealed class StandIns
{
    public StandIns(ServiceEnvironment environment)
    {
        Environment = environment;
        StaticFiles = new StaticFilesStandIn(environment);
        RemoteConfiguration = new RemoteConfigurationStandIn(environment);
        PlatformAnalytics = new PlatformAnalyticsStandIn(environment);
        EngineAnalytics = new EngineAnalyticsStandIn(environment);
        PushMessages = new PushMessagesStandIn(environment);
        Notifications = new NotificationsStandIn(environment);
        Connectivity = new ConnectivityStandIn(environment);
        Device = new DeviceStandIn(environment);
        Games = new GamesServiceStandIn(environment);
        Store = new DistributionStoreStandIn(environment);
        AdNetwork = new AdNetworkStandIn(environment);
        AdMediation = new AdMediationStandIn(environment);
        SocialNetwork = new SocialNetworkStandIn(environment);
        // The backend takes StaticFiles as an argument, so that property has to be assigned before
        // this line; otherwise null would be passed.
        Backend = new BackendStandIn(environment, StaticFiles);
        Offerwall = new OfferwallStandIn(environment);
        SurveyWall = new SurveyWallStandIn(environment);
        new Avatars().Serve(StaticFiles);
    }

    public ServiceEnvironment Environment { get; }

    public StaticFilesStandIn StaticFiles { get; }

    public RemoteConfigurationStandIn RemoteConfiguration { get; }

    public PlatformAnalyticsStandIn PlatformAnalytics { get; }

    public EngineAnalyticsStandIn EngineAnalytics { get; }

    public PushMessagesStandIn PushMessages { get; }

    public NotificationsStandIn Notifications { get; }

    public ConnectivityStandIn Connectivity { get; }

    public DeviceStandIn Device { get; }

    public GamesServiceStandIn Games { get; }

    public DistributionStoreStandIn Store { get; }

    public AdNetworkStandIn AdNetwork { get; }

    public AdMediationStandIn AdMediation { get; }

    public SocialNetworkStandIn SocialNetwork { get; }

    public BackendStandIn Backend { get; }

    public OfferwallStandIn Offerwall { get; }

    public SurveyWallStandIn SurveyWall { get; }

    public IReadOnlyList<StandIn> All =>
    [
        StaticFiles, RemoteConfiguration, PlatformAnalytics, EngineAnalytics, PushMessages, Notifications, Connectivity, Device, Games,
        Store, AdNetwork, AdMediation, SocialNetwork, Backend, Offerwall, SurveyWall,
    ];

    /// <summary>Makes the stand-ins of the engine's current run and puts them behind the stand-in web host.</summary>
    internal static StandIns ForEngine()
    {
        var options = GameEngine.Options;
        // Options without a seed give seed 1, so two such runs start from the same seed.
        var standIns = new StandIns(new ServiceEnvironment
        {
            Answers = GameEngine.Answers,
            Clock = GameEngine.Clock,
            Network = GameEngine.Network,
            DataFolder = Path.Combine(options.Folders.Data, "services"),
            PublishedFolder = options.StandInFolder,
            Seed = options.Seed ?? 1,
        });
        // Pages registered in StaticFiles are reached through this one registration.
        GameEngine.Web.Serve(WebAddress.StandInHost, standIns.StaticFiles);
        return standIns;
    }
}
