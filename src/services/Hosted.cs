using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>The hosted services that the game talks to; it knows them by their interfaces alone.</summary>
public static class Hosted
{
    private static readonly PerRun<StandIns> Run = new(StandIns.ForEngine);

    /// <summary>What stands behind the services in this run, for tests, development switches and the program's start.</summary>
    public static StandIns StandIns => Run.Value;

    public static IRemoteConfiguration RemoteConfiguration => StandIns.RemoteConfiguration;

    public static IPlatformAnalytics PlatformAnalytics => StandIns.PlatformAnalytics;

    public static IEngineAnalytics EngineAnalytics => StandIns.EngineAnalytics;

    public static IPushMessages PushMessages => StandIns.PushMessages;

    public static INotificationSetter Notifications => StandIns.Notifications;

    public static IConnectivity Connectivity => StandIns.Connectivity;

    public static IDevice Device => StandIns.Device;

    public static IGamesService Games => StandIns.Games;

    public static IDistributionStore Store => StandIns.Store;

    public static IAdNetwork AdNetwork => StandIns.AdNetwork;

    public static IAdMediation AdMediation => StandIns.AdMediation;

    public static ISocialNetwork SocialNetwork => StandIns.SocialNetwork;

    public static IBackend Backend => StandIns.Backend;

    public static IOfferwall Offerwall => StandIns.Offerwall;

    public static ISurveyWall SurveyWall => StandIns.SurveyWall;
}
