using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Shakes the device in the player's hands, where it can be shaken.</summary>
public static class VibrationController
{
    public static void Vibrate(long milliseconds = 500) => Hosted.Device.Vibrate(milliseconds);
}
