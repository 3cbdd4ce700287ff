using VortaRun.Engine;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Switches the backend client's log, bounds its patience and lets the host supply clock, connection test and log.</summary>
public static class PlayFabPluginSettings
{
    private static readonly PerRun<Values> Live = new(() => new Values());

    public static ref bool LogEnable => ref Live.Value.LogEnable;

    /// <summary>Whether the lines that the backend's scripts log are logged here too.</summary>
    public static ref bool ServerLogEnable => ref Live.Value.ServerLogEnable;

    /// <summary>The longest pause, in seconds, after which a call that came too often is still sent again.</summary>
    public static ref float MaxRequestTime => ref Live.Value.MaxRequestTime;

    public static ref InternetConnectionResult? CheckInternetConnection => ref Live.Value.CheckInternetConnection;

    public static ref DateResult? GetDate => ref Live.Value.GetDate;

    public static ref StringResult? LogAction => ref Live.Value.LogAction;

    private sealed class Values
    {
        public bool LogEnable;
        public bool ServerLogEnable;
        public float MaxRequestTime;
        public InternetConnectionResult? CheckInternetConnection;
        public DateResult? GetDate;
        public StringResult? LogAction;
    }
}
