using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>
/// Waits for the world outside that always end, counted in real time: nobody's silence keeps the player out of the game. While the
/// player is asked something, all limits stand still.
/// </summary>
public static class LimitedWait
{
    /// <summary>How long a service may take to answer.</summary>
    public const float ServiceSeconds = 15;

    private const float SilentSeconds = 5;

    /// <summary>How long all waits of one start may take together.</summary>
    private const float StartSeconds = 25;

    private static readonly PerRun<double> Latest = new(() => double.PositiveInfinity);
    private static readonly PerRun<AnswerTime> Answers = new(() => new AnswerTime());

    /// <summary>Real time without what the player's answers have taken.</summary>
    private static double Now => GameEngine.Clock.RealTime - Answers.Value.Measure();

    /// <summary>From now on all waits share one limit, so that many slow answers don't add up, until <see cref="EndStart"/>.</summary>
    public static void BeginStart() => Latest.Value = Now + StartSeconds;

    public static void EndStart() => Latest.Value = double.PositiveInfinity;

    /// <summary>Waits until the condition holds or the time is up.</summary>
    public static Wait Until(Func<bool> condition, float seconds = ServiceSeconds)
    {
        var end = Now + seconds;
        return Wait.Until(() => condition() || HasCome(end));
    }

    /// <summary>Waits for the player, who may take any time.</summary>
    public static Wait ForPlayer(Func<bool> hasAnswered) => Wait.Until(() =>
    {
        Answers.Value.NoteQuestion();
        return hasAnswered();
    });

    /// <summary>Waits for a download for as long as some of it keeps arriving.</summary>
    public static Wait For(PackageRequest download) => For(download, () => download.BytesReceived);

    /// <inheritdoc cref="For(PackageRequest)"/>
    public static Wait For(WebRequest download) => For(download, () => download.BytesReceived);

    private static Wait For(IWaitable download, Func<long> countBytes)
    {
        long received = 0;
        var end = Now + SilentSeconds;
        return Wait.Until(() =>
        {
            if (countBytes() > received)
            {
                received = countBytes();
                end = Now + SilentSeconds;
            }

            return download.IsDone || HasCome(end);
        });
    }

    private static bool HasCome(double time) => Now + GameTime.Tolerance >= Math.Min(time, Latest.Value);

    /// <summary>Adds up how long the player is asked. A question counts only while somebody waits for it: its window may go with its scene.</summary>
    private sealed class AnswerTime
    {
        private double total;
        private double lastLook;
        private long lastFrameAsked = -2;

        private bool IsPlayerAsked => Hosted.Games.IsWaitingForPlayer || GameEngine.Time.FrameCount - lastFrameAsked <= 1;

        public void NoteQuestion()
        {
            lastFrameAsked = GameEngine.Time.FrameCount;
            Measure();
        }

        /// <summary>The seconds that all answers have taken so far; while the player is asked, it is looked at in each frame.</summary>
        public double Measure()
        {
            var now = GameEngine.Clock.RealTime;
            total += IsPlayerAsked ? now - lastLook : 0;
            lastLook = now;
            return total;
        }
    }
}
