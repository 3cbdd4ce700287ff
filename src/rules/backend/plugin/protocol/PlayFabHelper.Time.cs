using VortaRun.Engine;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

// How far the device's clock is ahead of the backend's.
public static partial class PlayFabHelper
{
    private static readonly PerRun<TimeSpan?> Difference = new(() => null);

    /// <summary>The device's time less the backend's; none before it was measured.</summary>
    public static TimeSpan? TimeDiffernce => Difference.Value;

    /// <summary>The difference in half hours, as time zones differ.</summary>
    public static TimeSpan? FullHourTimeDiffernce =>
        TimeDiffernce is { } difference ? TimeSpan.FromHours(Math.Floor((Math.Truncate(difference.TotalMinutes) + 15) / 30) / 2) : null;

    /// <summary>Measures the difference between both clocks.</summary>
    public static void SetTimeDiffernce(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData)
    {
        var access = CheckAccess();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "", null);
            return;
        }
        var asked = GameEngine.Clock.LocalNow;
        Hosted.Backend.GetTime().Then(call =>
        {
            if (call.IsSuccess)
            {
                Difference.Value = asked - call.Value;
                OnSuccess?.Invoke(customData);
            }
            else
            {
                OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message, customData);
            }
        });
    }
}
