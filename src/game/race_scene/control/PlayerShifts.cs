using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>Tells the rest of the game of the player's gear changes while a car is being driven.</summary>
internal sealed class PlayerShifts
{
    private Car? car;

    /// <summary>Listens to this car from now on, and to no other.</summary>
    public void ListenTo(Car next, RaceVariant variant)
    {
        Stop();
        car = next;
        car.GearShiftStartEvent += OnPlayerGearShifted;
        if (variant == RaceVariant.Minigame)
        {
            car.GearShiftStartEvent += MinigameController.IncreaseShifts;
        }
    }

    public void Stop()
    {
        if (car != null)
        {
            car.GearShiftStartEvent -= OnPlayerGearShifted;
            car.GearShiftStartEvent -= MinigameController.IncreaseShifts;
        }
    }

    private static void OnPlayerGearShifted(int gear, Car.ShiftType quality)
    {
        Race.PlayerGearShiftedEvent.Fire(gear, quality);
        if (TutorialManager.Instance.Step != TutorialStep.SoloRace)
        {
            return;
        }
        if (gear == 1)
        {
            Analytics.ReportEvent("first_gear_change_tutorial_input");
        }
        else if (gear == 0)
        {
            Analytics.ReportEvent("tutorial_input", "shift_name", quality switch
            {
                Car.ShiftType.VeryEarly or Car.ShiftType.Early => "early",
                Car.ShiftType.Good or Car.ShiftType.Perfect => "perfect",
                _ => "toolate",
            });
        }
    }
}
