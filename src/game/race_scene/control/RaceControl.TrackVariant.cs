namespace VortaRun.Game;

public sealed partial class RaceControl
{
    /// <summary>The stretch of a map that a race of one length uses; coordinates lie along z.</summary>
    /// <param name="distance">The race's length in miles.</param>
    public sealed record TrackVariant(float worldCoordStart, float worldCoordEnd, float distance)
    {
        public float worldDistance => MathF.Abs(worldCoordStart - worldCoordEnd);

        /// <summary>The place of a car that has covered a part of the race; beyond 1 it has crossed the line.</summary>
        public float GetCoordinate(float progress) => worldCoordStart + ((worldCoordEnd - worldCoordStart) * progress);
    }
}
