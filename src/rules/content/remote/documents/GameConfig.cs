using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>What holds before anything else at a start: seasons, live events and withdrawn versions. All of it may be missing.</summary>
public sealed class GameConfig
{
    [JsonAlias("xmas_enabled")]
    public bool? XmasEnabled { get; set; }

    [JsonAlias("remote_timeout")]
    public double? RemoteTimeout { get; set; }

    [JsonAlias("liveops_enabled")]
    public bool? LiveopsEnabled { get; set; }

    [JsonAlias("liveops_message")]
    public string? LiveopsMessage { get; set; }

    [JsonAlias("snua")]
    public SNUAConfig? Snua { get; set; }
}
