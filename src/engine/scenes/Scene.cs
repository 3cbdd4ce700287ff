namespace VortaRun.Engine;

/// <summary>A scene: a builder of its objects under a name, and the slow work that a background load can do beforehand.</summary>
public sealed record Scene(string Name, Action Build)
{
    /// <summary>Small steps that warm up resources; each should take a millisecond or two.</summary>
    public IEnumerable<Action> Prepare { get; init; } = [];

    /// <summary>What together builds the same scene, a little in each frame of a background load; when there is nothing, it is built at once.</summary>
    public IEnumerable<Action> Parts { get; init; } = [];
}
