using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The operators' document about races against people from the leaderboards.</summary>
public sealed class LadderSwitch
{
    [JsonAlias(MultiplayerController.SwitchKey)]
    public bool? IsEnabled { get; set; }
}
