using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>An operation under way at a hosted service; it ends exactly once, at the start of a later frame.</summary>
public sealed class ServiceCall<T> : IWaitable
{
    private T value = default!;
    private Action<ServiceCall<T>>? continuation;

    public bool IsDone { get; private set; }

    /// <summary>Why the call failed; none while it runs and after a success.</summary>
    public ServiceError? Error { get; private set; }

    public bool IsSuccess => IsDone && Error is null;

    /// <summary>The result; only a successful call has one.</summary>
    public T Value => IsSuccess ? value : throw new InvalidOperationException($"The call has no result: {Error?.Message ?? "still running"}.");

    /// <summary>Runs the action when the call has ended, or now when it already has.</summary>
    public ServiceCall<T> Then(Action<ServiceCall<T>> action)
    {
        if (IsDone)
        {
            action(this);
        }
        else
        {
            continuation += action;
        }
        return this;
    }

    internal void Succeed(T result)
    {
        value = result;
        End(null);
    }

    internal void Fail(ServiceError error) => End(error);

    private void End(ServiceError? error)
    {
        Error = error;
        IsDone = true;
        continuation?.Invoke(this);
    }
}
