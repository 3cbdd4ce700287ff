namespace VortaRun.Engine;

/// <summary>A thing in a scene: a name, a placement, and the components that make it what it is.</summary>
public sealed class SceneObject
{
    private readonly List<Component> components = [];

    /// <summary>Makes an object at the end of the open scene, or under a parent.</summary>
    public SceneObject(string name, Transform? parent = null)
    {
        Name = name;
        Transform = new Transform(this);
        GameEngine.World.Adopt(this);
        if (parent != null)
        {
            Transform.SetParent(parent);
        }
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>The layer by which cameras and ray casts choose; see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own flag, whatever its parents say.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsActiveInHierarchy { get; private set; } = true;

    /// <summary>Names from the root down to this object, each after a "/".</summary>
    public string Path => $"{Transform.Parent?.Object.Path}/{Name}";

    internal bool IsDoomed { get; private set; }

    /// <summary>The first active object of a name.</summary>
    public static SceneObject? Find(string name) => GameEngine.World.Find(item => item.Name == name);

    public static SceneObject? FindWithTag(string tag) => GameEngine.World.Find(item => item.Tag == tag);

    /// <summary>The first component of a type in the open scenes.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class =>
        GameEngine.World.Components<T>(includeInactive).FirstOrDefault();

    public static IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        GameEngine.World.Components<T>(includeInactive);

    public T AddComponent<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    /// <summary>Adds a component whose fields are set already, as scene builders do.</summary>
    public T AddComponent<T>(T component) where T : Component
    {
        Add(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T wanted && component.IsAlive())
            {
                return wanted;
            }
        }
        return null;
    }

    /// <summary>The first component of a type on this object or below it, depth first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class =>
        GetComponentsInChildren<T>(includeInactive).FirstOrDefault();

    public IEnumerable<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        foreach (var item in Subtree())
        {
            if (!item.IsAlive() || !(includeInactive || item.IsActiveInHierarchy))
            {
                continue;
            }
            foreach (var component in item.components)
            {
                if (component is T wanted && component.IsAlive())
                {
                    yield return wanted;
                }
            }
        }
    }

    /// <summary>The component of a type on this object or on the nearest parent that has it.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var step = Transform; step != null; step = step.Parent)
        {
            if (step.Object.GetComponent<T>() is { } found)
            {
                return found;
            }
        }
        return null;
    }

    public void SetActive(bool active)
    {
        if (IsActive != active)
        {
            IsActive = active;
            RefreshActivity();
        }
    }

    /// <summary>Marks the object and all below it for the end of the frame; from now on it reads as absent.</summary>
    public void Destroy()
    {
        if (!IsDoomed)
        {
            GameEngine.World.Doom(this);
        }
    }

    /// <summary>Lets the whole tree to which this object belongs survive changes of scene.</summary>
    public void Persist()
    {
        var root = Transform;
        while (root.Parent != null)
        {
            root = root.Parent;
        }
        GameEngine.World.Persist(root.Object);
    }

    public void SetLayerInSubtree(int layer)
    {
        foreach (var item in Subtree())
        {
            item.Layer = layer;
        }
    }

    /// <summary>This object and all below it, parents before children.</summary>
    public IEnumerable<SceneObject> Subtree()
    {
        yield return this;
        // An iterator within an iterator would pass each object up through every level.
        var levels = new Stack<(Transform Parent, int Next)>();
        levels.Push((Transform, 0));
        while (levels.TryPop(out var level))
        {
            if (level.Next < level.Parent.Children.Count)
            {
                var child = level.Parent.Children[level.Next];
                levels.Push((level.Parent, level.Next + 1));
                yield return child.Object;
                levels.Push((child, 0));
            }
        }
    }

    /// <summary>Calls a method by name on every component of this object that has it.</summary>
    public void SendMessage(string method, string? argument = null)
    {
        foreach (var component in components.ToArray())
        {
            NamedMethods.TryCall(component, method, argument);
        }
    }

    /// <summary>Like <see cref="SendMessage"/>, on this object and all below it.</summary>
    public void BroadcastMessage(string method, string? argument = null)
    {
        foreach (var item in Subtree().ToArray())
        {
            item.SendMessage(method, argument);
        }
    }

    public override string ToString() => Path;

    internal void MarkDoomed()
    {
        foreach (var item in Subtree())
        {
            item.IsDoomed = true;
            foreach (var component in item.components)
            {
                component.Forget();
            }
        }
    }

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>Follows a change of the own flag or of the parent through the subtree and runs the hooks it causes.</summary>
    internal void RefreshActivity()
    {
        var isActive = IsActive && (Transform.Parent == null || Transform.Parent.Object.IsActiveInHierarchy);
        if (isActive == IsActiveInHierarchy)
        {
            return;
        }
        SetActiveInHierarchy(isActive);
        if (isActive)
        {
            GameEngine.World.Wake(this);
        }
        else
        {
            GameEngine.World.Sleep(this);
        }
    }

    private void SetActiveInHierarchy(bool isActive)
    {
        IsActiveInHierarchy = isActive;
        foreach (var child in Transform.Children)
        {
            if (child.Object.IsActive)
            {
                child.Object.SetActiveInHierarchy(isActive);
            }
        }
    }

    private void Add(Component component)
    {
        component.Attach(this);
        components.Add(component);
        GameEngine.World.Wake(component);
    }
}
