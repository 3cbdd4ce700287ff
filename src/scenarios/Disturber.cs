using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Scenarios;

/// <summary>
/// Whatever befalls a game while somebody plays it: it is minimised, the computer sleeps, the date is set wrong and right again, the
/// network goes, services fail, and the player signs in and out.
/// </summary>
/// <param name="rightStart">The true date at the start of the run; the device may have shown another.</param>
public sealed class Disturber(Robot robot, Random chance, DateTime rightStart)
{
    /// <summary>Stands in what the game logs of services that fail because of this.</summary>
    public const string FailureText = "Error 599";

    private const int FailureCode = 599;
    private const int Minute = 60;

    private static readonly TimeSpan[] DateErrors =
        [TimeSpan.FromHours(3), TimeSpan.FromDays(3), TimeSpan.FromDays(28), TimeSpan.FromDays(3 * 365)];

    private static ManualClock Clock => (ManualClock)GameEngine.Clock;

    /// <summary>How far a wrongly set date is off, either way.</summary>
    public static TimeSpan PickDateError(Random chance) => DateErrors[chance.Next(DateErrors.Length)] * (chance.Next(2) == 0 ? 1 : -1);

    public void Disturb()
    {
        switch (chance.Next(12))
        {
            case 0:
                robot.StayAway(chance.Next(20 * Minute));
                break;
            case 1:
                robot.Sleep(chance.Next(20 * Minute));
                break;
            case 2:
                SetDateOff(PickDateError(chance));
                break;
            case 3:
                SetDateOff(TimeSpan.Zero);
                break;
            case 4 when GameServices.IsPlayerAuthenticated:
                GameServices.LogOut();
                break;
            case 4:
                GameServices.AuthenticatePlayer(silent: false);
                break;
            default:
                DisturbServices();
                break;
        }
    }

    /// <summary>Now and then lets a service work in another way, or the network go.</summary>
    public void DisturbServices()
    {
        if (chance.Next(4) == 0)
        {
            var services = Hosted.StandIns.All;
            var control = services[chance.Next(services.Count)].Control;
            (control.Mode, control.FailureCode) = ((ServiceMode)chance.Next(3), FailureCode);
            control.IsOffline = chance.Next(4) == 0;
            control.Delay = chance.Next(3) * chance.NextDouble() * 5;
        }
        GameEngine.Network.IsConnected = chance.Next(20) > 0;
    }

    /// <summary>Lets everything work again.</summary>
    public void PutRight()
    {
        foreach (var service in Hosted.StandIns.All)
        {
            (service.Control.Mode, service.Control.IsOffline, service.Control.Delay) = (ServiceMode.Succeed, false, 0);
        }
        GameEngine.Network.IsConnected = true;
        SetDateOff(TimeSpan.Zero);
    }

    private void SetDateOff(TimeSpan error)
    {
        Clock.SetUtc(rightStart.AddSeconds(Clock.RealTime) + error);
        robot.Sleep(0);
    }
}
