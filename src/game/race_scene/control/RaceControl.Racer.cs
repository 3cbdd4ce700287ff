using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

public sealed partial class RaceControl
{
    /// <summary>One side of the race: its car on the track, and how far it has come.</summary>
    public sealed class Racer
    {
        private const float MetresPerMile = GameUtils.Miles2Meters;

        /// <summary>A racer who never gets there, as in a drive without throttle, is not waited for any longer.</summary>
        private const int LongestRaceMillis = 5 * 60 * 1000;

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

        /// <summary>Metres that still lie before the racer.</summary>
        public float GetWayToFinish(TrackVariant track) => (track.distance - distance) * MetresPerMile;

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

        /// <summary>The drive as it can be stored and driven again.</summary>
        public SimCarReplay GenerateRacerReplay(RaceDistance distance) => new()
        {
            version = 1,
            carDescriptor = carParams!.GetDescriptor(),
            raceDistance = distance,
            time = time,
            inputs = [.. car.simCar?.inputFrames ?? []],
            playerName = name,
            rating = carParams.Rating,
        };

        /// <summary>Takes the car to where it is in the simulation, and notes the times on the way.</summary>
        internal void Follow(RaceSimulation simulation, int index, TrackVariant track)
        {
            distance = simulation.GetPosition(index) / MetresPerMile;
            progress = distance / track.distance;
            car.SetPosition(track.GetCoordinate(progress));
            if (!finished)
            {
                NoteTimes(simulation.simRace, index);
            }
        }

        /// <summary>Drives a copy of the race to the opponent's finish, since the live one is left before it.</summary>
        internal void EstimateOpponentTime(SimRace simRace, int index)
        {
            var rest = simRace.Clone();
            while (!rest.IsRacerFinished(index) && rest.GetRaceTime() < LongestRaceMillis)
            {
                rest.Tick();
            }
            finished = true;
            finishSpeed = rest.GetFinishSpeed(index);
            time = rest.IsRacerFinished(index) ? rest.GetFinishTime(index) : LongestRaceMillis;
            timeTo60 = GetTimeToSpeed(60) ?? timeTo60;
            timeTo100 = GetTimeToSpeed(100) ?? timeTo100;

            int? GetTimeToSpeed(int speed) => rest.GetTimeToSpeed(index, speed) is > 0 and var time ? time : null;
        }

        private void NoteTimes(SimRace simRace, int index)
        {
            var speed = simRace.cars[index].Speed;
            if (timeTo60 == null && speed > 60)
            {
                timeTo60 = simRace.GetTimeToSpeed(index, 60);
            }
            else if (timeTo100 == null && speed > 100)
            {
                timeTo100 = simRace.GetTimeToSpeed(index, 100);
            }
            if (simRace.IsRacerFinished(index))
            {
                finished = true;
                finishSpeed = MathF.Floor(simRace.GetFinishSpeed(index));
                time = simRace.GetFinishTime(index);
                Log.Info($"Racer {index} finished race: {time}ms");
            }
        }
    }
}
