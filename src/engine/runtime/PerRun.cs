namespace VortaRun.Engine;

/// <summary>Static state that belongs to one run of the engine: each new run starts with a fresh value, as a new process would.</summary>
public sealed class PerRun<T>(Func<T> create)
{
    private T value = default!;
    private int run = -1;

    public ref T Value
    {
        get
        {
            if (run != GameEngine.Run)
            {
                value = create();
                run = GameEngine.Run;
            }
            return ref value;
        }
    }
}
