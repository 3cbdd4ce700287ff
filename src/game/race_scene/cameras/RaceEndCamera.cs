using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Stands at the finish; the place of the car that it follows decides what its clip shows.</summary>
public sealed class RaceEndCamera : Component
{
    private Transform? target;

    public required ClipPlayer anim { get; init; }

    public required Transform player { get; init; }

    public required Transform opponent { get; init; }

    /// <summary>The finish line.</summary>
    public required Transform end { get; init; }

    /// <summary>Follows the player, not the car further back.</summary>
    public bool playerOnly { get; init; }

    /// <summary>Drives along from the beginning, not only behind the line.</summary>
    public bool ridesAlong { get; init; }

    /// <summary>Metres past the line at which the clip is at its start, and before the line at which it is at its end.</summary>
    public float minDistance { get; init; } = 10;

    public float maxDistance { get; init; } = 10;

    public float timeMin { get; init; }

    public float timeMid { get; init; } = 1;

    public float timeEnd { get; init; } = 2;

    public float currentProgress { get; private set; }

    /// <summary>How fast the game runs while this camera films; its clip may change it.</summary>
    public float timeScale { get; set; } = 1;

    public bool IsActive => Object.IsActive;

    public void SetActive(bool active) => Object.SetActive(active);

    protected override void OnEnabled()
    {
        anim[anim.DefaultClip].Speed = 0;
        Film();
    }

    protected override void OnFrame() => Film();

    protected override void OnLate()
    {
        // A question may have stopped the race.
        if (GameEngine.Time.Scale > 0)
        {
            GameEngine.Time.Scale = timeScale;
        }
    }

    private void Film()
    {
        target ??= playerOnly || player.Position.Z < opponent.Position.Z ? player : opponent;
        var way = Math.Clamp(end.Position.Z - target.Position.Z, -minDistance, maxDistance);
        var leader = playerOnly ? player.Position.Z : MathF.Max(player.Position.Z, opponent.Position.Z);
        Transform.LocalPosition = Transform.LocalPosition with { Z = ridesAlong ? leader : MathF.Max(leader, end.Position.Z) };
        currentProgress = 0.5f + (0.5f * way / (way <= 0 ? minDistance : maxDistance));
        anim[anim.DefaultClip].Time = currentProgress <= 0.5f
            ? float.Lerp(timeMin, timeMid, 2 * currentProgress)
            : float.Lerp(timeMid, timeEnd, 2 * (currentProgress - 0.5f));
    }
}
