namespace VortaRun.Engine;

/// <summary>All objects of the open scene and the persistent ones, and the hooks that their lives cause.</summary>
internal sealed class World
{
    private readonly List<SceneObject> persistentRoots = [];
    private readonly List<SceneObject> doomedObjects = [];
    private readonly List<Component> doomedComponents = [];
    private readonly HookList frameHooks = new(static component => component.OnFrame(), nameof(Component.OnFrame));
    private readonly HookList lateHooks = new(static component => component.OnLate(), nameof(Component.OnLate));
    private List<SceneObject> roots = [];
    private List<Component> built = [];

    /// <summary>Of a scene that is still being built: nobody sees or finds it until it opens.</summary>
    private (List<SceneObject> Roots, List<Component> Built) next = ([], []);

    private List<Component> toStart = [];
    private List<Component> starting = [];
    private long lastId;
    private int buildDepth;

    public static int Compare(Component a, Component b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Id.CompareTo(b.Id);

    /// <summary>Roots of the open scene in order, then the persistent ones.</summary>
    public IEnumerable<SceneObject> Roots => roots.Concat(persistentRoots);

    /// <summary>With <see cref="RootAt"/>, a way through the roots that allocates nothing.</summary>
    public int RootCount => roots.Count + persistentRoots.Count;

    public SceneObject RootAt(int index) => index < roots.Count ? roots[index] : persistentRoots[index - roots.Count];

    public void Adopt(SceneObject item) => roots.Add(item);

    public void AddRoot(SceneObject item) => roots.Add(item);

    public void RemoveRoot(SceneObject item)
    {
        if (!roots.Remove(item) && !persistentRoots.Remove(item))
        {
            next.Roots.Remove(item);
        }
    }

    public int RootIndex(SceneObject item) => Math.Max(roots.IndexOf(item), persistentRoots.IndexOf(item));

    public void Persist(SceneObject root)
    {
        if (roots.Remove(root))
        {
            persistentRoots.Add(root);
        }
    }

    public SceneObject? Find(Func<SceneObject, bool> condition)
    {
        foreach (var root in Roots.ToArray())
        {
            foreach (var item in root.Subtree())
            {
                if (item.IsActiveInHierarchy && item.IsAlive() && condition(item))
                {
                    return item;
                }
            }
        }
        return null;
    }

    public IEnumerable<T> Components<T>(bool includeInactive) where T : class =>
        Roots.ToArray().SelectMany(root => root.GetComponentsInChildren<T>(includeInactive));

    /// <summary>Runs a builder; the hooks of all that it makes run afterwards as one batch.</summary>
    public T Build<T>(Func<T> builder, Action<T>? place = null)
    {
        buildDepth++;
        T result;
        try
        {
            result = builder();
            place?.Invoke(result);
        }
        finally
        {
            buildDepth--;
        }
        if (buildDepth == 0)
        {
            var batch = built.ToArray();
            built.Clear();
            Wake(batch);
        }
        return result;
    }

    /// <summary>Builds a part of the next scene; its hooks run when <see cref="AdoptNext"/> brings it into the world.</summary>
    public void BuildAhead(Action part)
    {
        SwapNext();
        buildDepth++;
        try
        {
            part();
        }
        finally
        {
            buildDepth--;
            SwapNext();
        }
    }

    /// <summary>Makes what was built ahead part of the scene that is being built.</summary>
    public void AdoptNext()
    {
        roots.AddRange(next.Roots);
        built.AddRange(next.Built);
        next = ([], []);
    }

    /// <summary>A component was added.</summary>
    public void Wake(Component component)
    {
        component.Id = ++lastId;
        Wake([component]);
    }

    /// <summary>An object became active in the hierarchy.</summary>
    public void Wake(SceneObject item) => Wake(ComponentsBelow(item));

    /// <summary>An object ceased to be active in the hierarchy.</summary>
    public void Sleep(SceneObject item)
    {
        foreach (var component in ComponentsBelow(item))
        {
            Refresh(component);
            GameEngine.Routines.Stop(component);
        }
    }

    /// <summary>Runs the enabled or disabled hook when the component's state calls for it.</summary>
    public void Refresh(Component component)
    {
        var shouldBeOn = component.IsCreated && component.IsActiveAndEnabled;
        if (component.AwaitsEnabling || component.IsOn == shouldBeOn)
        {
            return;
        }
        component.IsOn = shouldBeOn;
        if (!shouldBeOn)
        {
            frameHooks.Remove(component);
            lateHooks.Remove(component);
            Guard.Run(component, static item => item.OnDisabled(), nameof(Component.OnDisabled));
            return;
        }
        if (component.IsStarted)
        {
            AddToPasses(component);
        }
        else
        {
            toStart.Add(component);
        }
        Guard.Run(component, static item => item.OnEnabled(), nameof(Component.OnEnabled));
    }

    public void RunFrameHooks() => frameHooks.Run();

    public void RunLateHooks() => lateHooks.Run();

    /// <summary>Starts every enabled component that has not started, those added meanwhile included.</summary>
    public void RunStarts()
    {
        while (toStart.Count > 0)
        {
            (starting, toStart) = (toStart, starting);
            starting.Sort(Compare);
            foreach (var component in starting)
            {
                if (component.IsOn && !component.IsStarted && component.IsAlive())
                {
                    Start(component);
                }
            }
            starting.Clear();
        }
    }

    /// <summary>Tells something to every created component on an active object, enabled or not.</summary>
    public void Tell(Action<Component> message, string name)
    {
        var receivers = Components<Component>(includeInactive: false).Where(component => component.IsCreated).ToArray();
        Array.Sort(receivers, Compare);
        foreach (var component in receivers)
        {
            if (component.IsAlive())
            {
                Guard.Run(component, message, name);
            }
        }
    }

    public void Doom(SceneObject item)
    {
        item.MarkDoomed();
        doomedObjects.Add(item);
    }

    public void Doom(Component component)
    {
        component.IsDoomed = true;
        component.Forget();
        doomedComponents.Add(component);
    }

    /// <summary>Ends everything marked: disabled hooks, then destroyed hooks, children before parents.</summary>
    public void RunDestruction()
    {
        while (doomedObjects.Count > 0 || doomedComponents.Count > 0)
        {
            var objects = doomedObjects.ToArray();
            doomedObjects.Clear();
            var components = objects.SelectMany(item => item.Subtree().Reverse()).SelectMany(item => item.Components)
                .Concat(doomedComponents).Distinct().ToArray();
            doomedComponents.Clear();
            foreach (var component in components)
            {
                Refresh(component);
            }
            foreach (var component in components)
            {
                if (component.IsCreated)
                {
                    component.IsCreated = false;
                    Guard.Run(component, static item => item.OnDestroyed(), nameof(Component.OnDestroyed));
                }
                component.Object.Remove(component);
            }
            foreach (var item in objects)
            {
                item.Transform.Leave();
            }
        }
    }

    /// <summary>Destroys all that belongs to the open scene, and what persists too when asked.</summary>
    public void Clear(bool includePersistent)
    {
        foreach (var root in (includePersistent ? Roots : roots).ToArray())
        {
            root.Destroy();
        }
        RunDestruction();
    }

    private void SwapNext() => (roots, built, next) = (next.Roots, next.Built, (roots, built));

    private static Component[] ComponentsBelow(SceneObject item) => item.Subtree().SelectMany(part => part.Components).ToArray();

    private void Wake(Component[] batch)
    {
        if (buildDepth > 0)
        {
            built.AddRange(batch);
            return;
        }
        Array.Sort(batch, Compare);
        foreach (var component in batch)
        {
            component.AwaitsEnabling = true;
        }
        foreach (var component in batch)
        {
            if (!component.IsCreated && component.IsAlive() && component.Object.IsActiveInHierarchy)
            {
                component.IsCreated = true;
                Guard.Run(component, static item => item.OnCreated(), nameof(Component.OnCreated));
            }
        }
        foreach (var component in batch)
        {
            component.AwaitsEnabling = false;
            Refresh(component);
        }
    }

    private void Start(Component component)
    {
        component.IsStarted = true;
        Guard.Run(component, static item => item.OnStarted(), nameof(Component.OnStarted));
        if (component.IsAlive() && component.StartedRoutine() is { } routine)
        {
            component.StartCoroutine(routine);
        }
        if (component.IsOn)
        {
            AddToPasses(component);
        }
    }

    private void AddToPasses(Component component)
    {
        if (HookTypes.Overrides(component, nameof(Component.OnFrame)))
        {
            frameHooks.Add(component);
        }
        if (HookTypes.Overrides(component, nameof(Component.OnLate)))
        {
            lateHooks.Add(component);
        }
    }
}
