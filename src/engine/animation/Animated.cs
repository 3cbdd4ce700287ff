namespace VortaRun.Engine;

/// <summary>A component that plays clips, moved in scaled time once a frame while it is on.</summary>
public abstract class Animated : Component
{
    private static readonly PerRun<HookList> Playing =
        new(() => new HookList(static component => ((Animated)component).Advance(GameEngine.Time.FrameTime), nameof(Advance)));

    /// <summary>Moves on by seconds; 0 shows the present pose.</summary>
    public abstract void Advance(float seconds);

    internal static void UpdateAll() => Playing.Value.Run();

    protected internal override void OnEnabled() => Playing.Value.Add(this);

    protected internal override void OnDisabled() => Playing.Value.Remove(this);
}
