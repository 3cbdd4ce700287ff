namespace VortaRun.Engine;

/// <summary>Answers from outside the game, handed over at the start of a later frame in the order in which they were ready.</summary>
public sealed class FrameAnswers(WallClock clock)
{
    private readonly Lock gate = new();
    private readonly PriorityQueue<Action, (double Ready, long Number)> waiting = new();
    private readonly List<Action> ready = [];
    private long count;

    /// <summary>Queues an answer, from any thread; it is ready after the given real seconds.</summary>
    public void Post(Action answer, double afterSeconds = 0)
    {
        lock (gate)
        {
            waiting.Enqueue(answer, (clock.RealTime + Math.Max(afterSeconds, 0), count++));
        }
    }

    /// <summary>Hands over what is ready; what these answers post in turn waits for the next frame.</summary>
    public void Deliver()
    {
        TakeReady();
        foreach (var answer in ready)
        {
            try
            {
                answer();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, "answer from outside");
            }
        }
    }

    private void TakeReady()
    {
        ready.Clear();
        lock (gate)
        {
            while (waiting.TryPeek(out _, out var next) && next.Ready <= clock.RealTime + GameTime.Tolerance)
            {
                ready.Add(waiting.Dequeue());
            }
        }
    }
}
