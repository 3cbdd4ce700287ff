using VortaRun.Game.RaceSim;

namespace VortaRun.Game.RaceScene;

public sealed partial class RaceControl
{
    /// <summary>One side of the race: its car on the track, and how far it has come.</summary>
    public sealed class Racer
    {
        public required CarHolder car { get; init; }

        public string carId = "";
        public string name = "";
        public CarParams? carParams;

        /// <summary>Miles covered.</summary>
        public float distance;

        /// <summary>The part of the race that is covered, more than 1 beyond the line.</summary>
        public float progress;

        /// <summary>Milliseconds from the start signal to the line.</summary>
        public int time;

        public bool finished;
        public float finishSpeed;
        public int? timeTo60;
        public int? timeTo100;

        public Race.Result GetRaceResult() => new()
        {
            perfectStart = car.HadPerfectStart(),
            perfectShifts = car.GetPerfectShiftCount(),
            earlyShifts = car.GetEarlyShiftCount(),
            lateShifts = car.GetLateShiftCount(),
            finishSpeed = finishSpeed,
            timeMillis = time,
            timeTo60Millis = timeTo60,
            timeTo100Millis = timeTo100,
        };
    }
}
