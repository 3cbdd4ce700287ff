namespace VortaRun.Engine;

/// <summary>Goes through the active objects of the open scenes in scene order without allocating.</summary>
internal static class SceneWalk
{
    /// <summary>Adds every enabled component of a type.</summary>
    public static void Collect<T>(List<T> found)
        where T : Component
    {
        var world = GameEngine.World;
        for (var i = 0; i < world.RootCount; i++)
        {
            Collect(world.RootAt(i).Transform, found);
        }
    }

    private static void Collect<T>(Transform place, List<T> found)
        where T : Component
    {
        if (!place.Object.IsActive || !place.Object.IsAlive())
        {
            return;
        }
        var components = place.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T { Enabled: true } component && component.IsAlive())
            {
                found.Add(component);
            }
        }
        for (var i = 0; i < place.Children.Count; i++)
        {
            Collect(place.Children[i], found);
        }
    }
}
