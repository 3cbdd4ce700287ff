using System.Collections.Concurrent;

namespace ZLT.Networking;

/// <summary>Hands things from any thread to any other, in order.</summary>
public sealed class BlockingQueue<T> : IDisposable
    where T : class
{
    private readonly BlockingCollection<T> items = [];

    public void Enqueue(T message) => items.Add(message);

    /// <summary>The oldest thing, or nothing when none comes within the milliseconds.</summary>
    public T? Dequeue(int timeout) => items.TryTake(out var message, timeout) ? message : null;

    /// <summary>The oldest thing, or nothing when there is none now.</summary>
    public T? DequeueNonBlocking() => Dequeue(timeout: 0);

    public void Dispose() => items.Dispose();
}
