using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>The common base of all stand-ins: each call is noted and ends exactly once, on a later frame, as the control says.</summary>
public abstract class StandIn(ServiceEnvironment environment)
{
    private const int JournalLength = 1000;

    private readonly Queue<string> journal = new();
    private int openScreens;

    public ServiceControl Control { get; } = new();

    /// <summary>The last calls in order, without secrets and identifiers of the player.</summary>
    public IReadOnlyCollection<string> Journal => journal;

    /// <summary>Whether a screen of the service is open.</summary>
    public bool IsWaitingForPlayer => openScreens > 0;

    protected ServiceEnvironment Environment { get; } = environment;

    /// <summary>The day that services count by, the same everywhere.</summary>
    protected int Today => DateOnly.FromDateTime(Environment.Clock.UtcNow).DayNumber;

    protected bool IsReachable => Environment.Network.IsConnected && !Control.IsOffline;

    protected void Note(string call)
    {
        if (journal.Count == JournalLength)
        {
            journal.Dequeue();
        }
        journal.Enqueue(call);
    }

    /// <summary>Starts a call whose result the work finds when the answer is due.</summary>
    protected ServiceCall<T> Answer<T>(string call, Func<T> work) => Start<T>(call, true, answer => Finish(answer, work));

    /// <summary>Starts a call that works without a network.</summary>
    protected ServiceCall<T> AnswerLocally<T>(string call, Func<T> work) => Start<T>(call, false, answer => Finish(answer, work));

    /// <summary>Starts a call that the player decides on a screen of the service.</summary>
    protected ServiceCall<T> AskPlayer<T>(string call, Func<ServiceScreen> screen, Func<ServiceScreenAnswer, T> work) =>
        Start<T>(call, true, answer =>
        {
            if (TryDo(screen, answer.Fail, out var shown))
            {
                Show(shown, closed => Finish(answer, () => work(closed)));
            }
        });

    /// <summary>Reports something that no call asked for, on a later frame.</summary>
    protected void Report(Action report) => Environment.Answers.Post(report, Control.Delay);

    /// <summary>Shows a screen; its end is handed on once, on a later frame.</summary>
    protected void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed)
    {
        if (Control.Mode == ServiceMode.Refuse)
        {
            Environment.Answers.Post(() => closed(ServiceScreenAnswer.Closed));
            return;
        }
        var isClosed = false;
        openScreens++;
        Environment.Screens.Show(screen, answer =>
        {
            if (!isClosed)
            {
                isClosed = true;
                openScreens--;
                Environment.Answers.Post(() => closed(answer));
            }
        });
    }

    private ServiceCall<T> Start<T>(string note, bool needsNetwork, Action<ServiceCall<T>> proceed)
    {
        Note(note);
        var call = new ServiceCall<T>();
        var error = needsNetwork && !IsReachable ? ServiceError.Offline
            : Control.Mode == ServiceMode.Fail ? new ServiceError(ServiceErrorKind.Failed, Control.FailureCode, $"Error {Control.FailureCode}")
            : null;
        Environment.Answers.Post(() => Proceed(call, error, proceed), Control.Delay);
        return call;
    }

    private static void Proceed<T>(ServiceCall<T> call, ServiceError? error, Action<ServiceCall<T>> proceed)
    {
        if (error is null)
        {
            proceed(call);
        }
        else
        {
            call.Fail(error);
        }
    }

    private static void Finish<T>(ServiceCall<T> call, Func<T> work)
    {
        if (TryDo(work, call.Fail, out var result))
        {
            call.Succeed(result);
        }
    }

    private static bool TryDo<T>(Func<T> work, Action<ServiceError> fail, out T result)
    {
        ServiceError error;
        try
        {
            result = work();
            return true;
        }
        catch (ServiceException failure)
        {
            error = failure.Error;
        }
        catch (Exception fault)
        {
            Log.Exception(fault, "service");
            error = new ServiceError(ServiceErrorKind.Failed, 500, "Internal error");
        }
        result = default!;
        fail(error);
        return false;
    }
}
