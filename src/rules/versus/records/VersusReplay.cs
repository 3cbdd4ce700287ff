namespace VortaRun.Rules;

/// <summary>One versus opponent: a recorded race and who drove it.</summary>
public sealed class VersusReplay
{
    public SimCarReplay replay = new();
    public string? playfabId;
    public string? facebookId;
}

/// <summary>Content replays for players whose rating lies in a range.</summary>
public sealed class VersusReplayGroup
{
    public IntRange ratingRange = new();
    public VersusReplay[] replays = [];
}

/// <summary>The opponents of the debug search.</summary>
public sealed class MockReplaysHolder
{
    public List<VersusReplay> replays = [];
}
