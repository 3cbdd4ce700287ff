namespace VortaRun.Engine;

/// <summary>Runs game code so that a failure is logged and ends only that item.</summary>
internal static class Guard
{
    public static void Run(Action action, Component owner, string what)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{owner.Object.Path}: {owner.GetType().Name}.{what}");
        }
    }

    public static void Run(Component component, Action<Component> hook, string what)
    {
        try
        {
            hook(component);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{component.Object.Path}: {component.GetType().Name}.{what}");
        }
    }
}
