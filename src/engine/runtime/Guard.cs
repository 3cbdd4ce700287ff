namespace VortaRun.Engine;

/// <summary>Runs game code so that a failure is logged and ends only that item.</summary>
public static class Guard
{
    /// <returns>Whether all went well.</returns>
    public static bool Run(Action action, Component owner, string what)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{owner.Object.Path}: {owner.GetType().Name}.{what}");
            return false;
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
