namespace VortaRun.Engine;

/// <summary>The one switch that says whether the game reaches the world outside.</summary>
public sealed class Network
{
    private bool isConnected = true;

    /// <summary>Raised after the connection came or went.</summary>
    public GameEvent<bool> Changed { get; } = new();

    public bool IsConnected
    {
        get => isConnected;
        set
        {
            if (isConnected != value)
            {
                isConnected = value;
                Changed.Fire(value);
            }
        }
    }
}
