namespace VortaRun.Rules;

/// <summary>A layout of sockets that many cars share.</summary>
public sealed class SubPartTemplate
{
    public SocketGroup[] socketGroups = [];

    /// <summary>The sockets of one kind of upgrade.</summary>
    public sealed class SocketGroup
    {
        public UpgradeType upgradeType;
        public Socket[] sockets = [];
    }

    /// <summary>One socket of the layout.</summary>
    public sealed class Socket
    {
        public SubPartType type;
        public int requiredLevel;
    }
}
