using System.Net;
using System.Text;

namespace VortaRun.Engine;

/// <summary>A request under way; a routine can wait for it, and whoever drops it hears no more of it.</summary>
public sealed class WebRequest : IWaitable, IDisposable
{
    private static readonly Dictionary<string, string> NoHeaders = [];

    private readonly CancellationTokenSource cancellation = new();
    private long bytesReceived;
    private int stepsSeen;
    private int steps;

    internal WebRequest(int maxBytes, double startedAt)
    {
        MaxBytes = maxBytes;
        LastProgress = startedAt;
        Cancelled = cancellation.Token;
    }

    public bool IsDone { get; private set; }

    /// <summary>Why the request failed; none while it runs and after a success.</summary>
    public string? Error { get; private set; }

    /// <summary>The status of the reply; 0 when there was none.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>The headers of the reply by name, in any letter case.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = NoHeaders;

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    /// <summary>How much of the content has arrived so far.</summary>
    public long BytesReceived => Interlocked.Read(ref bytesReceived);

    internal int MaxBytes { get; }

    /// <summary>Called once when the outcome is there, unless the request was released before.</summary>
    internal Action<WebRequest>? Completed { get; set; }

    internal double LastProgress { get; private set; }

    internal bool IsReleased { get; private set; }

    internal CancellationToken Cancelled { get; }

    /// <summary>Ends the request; an answer still under way is dropped.</summary>
    public void Dispose()
    {
        IsReleased = true;
        cancellation.Cancel();
    }

    /// <summary>Notes, from the thread that loads, that the server has sent something.</summary>
    internal void Progress(int bytes)
    {
        Interlocked.Add(ref bytesReceived, bytes);
        Interlocked.Increment(ref steps);
    }

    /// <summary>Notes the time when there has been progress since the last look.</summary>
    internal void Look(double now)
    {
        var current = Volatile.Read(ref steps);
        if (current != stepsSeen)
        {
            stepsSeen = current;
            LastProgress = now;
        }
    }

    internal void Complete(WebReply reply)
    {
        if (IsDone || IsReleased)
        {
            return;
        }
        ResponseCode = reply.Code;
        Headers = reply.Headers;
        Bytes = reply.Content;
        Interlocked.Exchange(ref bytesReceived, reply.Content.Length);
        Error = reply.Failure ?? (reply.Code >= 400 ? $"{reply.Code} {(HttpStatusCode)reply.Code}" : null);
        IsDone = true;
        cancellation.Cancel();
        Completed?.Invoke(this);
    }
}
