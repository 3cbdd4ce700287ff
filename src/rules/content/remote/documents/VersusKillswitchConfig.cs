using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The operators' document about versus mode.</summary>
public sealed class VersusKillswitchConfig
{
    [JsonAlias("versus_enabled")]
    public bool? IsEnabled { get; set; }
}
