/*
 * Runs one hook over components kept in the order of World.Compare. Run walks the live list, so
 * during a pass Add parks newcomers and Remove only notes a gap. Run settles both after the walk,
 * so newcomers first take part in the next pass.
 */
namespace VortaRun.Engine;

/// <summary>Components that take part in one pass of the frame, by order number, then by age; safe against changes while it runs.</summary>
internal sealed class HookList(Action<Component> hook, string name)
{
    private readonly List<Component> components = [];
    private readonly List<Component> added = [];
    private bool isRunning;
    private bool hasGaps;

    public void Add(Component component)
    {
        if (isRunning)
        {
            added.Add(component);
            return;
        }
        // Searches from the end, so a component that compares equal lands after those already
        // there.
        var index = components.Count;
        while (index > 0 && World.Compare(components[index - 1], component) > 0)
        {
            index--;
        }
        components.Insert(index, component);
    }

    public void Remove(Component component)
    {
        added.Remove(component);
        if (isRunning)
        {
            hasGaps = true;
        }
        else
        {
            components.Remove(component);
        }
    }

    public void Run()
    {
        isRunning = true;
        foreach (var component in components)
        {
            // A component switched off earlier in this pass is still listed, so it is skipped
            // here.
            if (component.IsOn && component.IsAlive())
            {
                Guard.Run(component, hook, name);
            }
        }
        isRunning = false;
        if (hasGaps)
        {
            components.RemoveAll(static component => !component.IsOn);
            hasGaps = false;
        }
        foreach (var component in added)
        {
            // One removed and added again during the pass is on and still listed; a second entry
            // would run its hook twice.
            if (!components.Contains(component))
            {
                Add(component);
            }
        }
        added.Clear();
    }
}
