namespace VortaRun.Engine;

/// <summary>The handler list behind every event: called in subscription order over a snapshot, one failing handler stops no other.</summary>
public abstract class GameEventBase<THandler> where THandler : Delegate
{
    private THandler[] handlers = [];
    private int run = GameEngine.Run;

    // A static event outlives a run of the engine; its handlers must not.
    protected THandler[] Handlers
    {
        get
        {
            if (run != GameEngine.Run)
            {
                handlers = [];
                run = GameEngine.Run;
            }
            return handlers;
        }
    }

    public void Add(THandler handler) => handlers = [.. Handlers, handler];

    public void Remove(THandler handler)
    {
        var index = Array.LastIndexOf(Handlers, handler);
        if (index >= 0)
        {
            handlers = [.. handlers[..index], .. handlers[(index + 1)..]];
        }
    }

    public void Clear() => handlers = [];

    protected static void Report(Exception exception) => Log.Exception(exception, "event handler");
}

/// <summary>An event without arguments.</summary>
public sealed class GameEvent : GameEventBase<Action>
{
    public void Fire()
    {
        foreach (var handler in Handlers)
        {
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }
}

/// <summary>An event with one argument.</summary>
public sealed class GameEvent<T> : GameEventBase<Action<T>>
{
    public void Fire(T argument)
    {
        foreach (var handler in Handlers)
        {
            try
            {
                handler(argument);
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }
}

/// <summary>An event with two arguments.</summary>
public sealed class GameEvent<T1, T2> : GameEventBase<Action<T1, T2>>
{
    public void Fire(T1 first, T2 second)
    {
        foreach (var handler in Handlers)
        {
            try
            {
                handler(first, second);
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }
}

/// <summary>An event with three arguments.</summary>
public sealed class GameEvent<T1, T2, T3> : GameEventBase<Action<T1, T2, T3>>
{
    public void Fire(T1 first, T2 second, T3 third)
    {
        foreach (var handler in Handlers)
        {
            try
            {
                handler(first, second, third);
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }
}
