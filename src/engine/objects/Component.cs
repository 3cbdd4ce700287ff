using System.Collections;

namespace VortaRun.Engine;

/// <summary>A part of a scene object: it takes part in the frames through the hooks it overrides.</summary>
public abstract class Component
{
    private SceneObject? owner;
    private bool isEnabled = true;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} stands on no object yet");

    /// <summary>False until the component has been added to an object.</summary>
    public bool HasObject => owner != null;

    public Transform Transform => Object.Transform;

    /// <summary>Components of a lower order get each hook earlier.</summary>
    public virtual int Order => 0;

    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled != value)
            {
                isEnabled = value;
                if (owner != null)
                {
                    GameEngine.World.Refresh(this);
                }
            }
        }
    }

    public bool IsActiveAndEnabled => owner is { IsActiveInHierarchy: true } && isEnabled && this.IsAlive();

    internal bool IsDoomed { get; set; }

    internal bool IsCreated { get; set; }

    internal bool IsStarted { get; set; }

    /// <summary>Whether the enabled hook has run and the disabled hook has not.</summary>
    internal bool IsOn { get; set; }

    /// <summary>Set while a batch of new components runs its created hooks, before any enabled hook.</summary>
    internal bool AwaitsEnabling { get; set; }

    internal long Id { get; set; }

    /// <summary>Once, when the component first stands on an active object.</summary>
    protected internal virtual void OnCreated()
    {
    }

    /// <summary>Each time component and hierarchy become both on.</summary>
    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Once, at the end of the first frame in which the component is enabled.</summary>
    protected internal virtual void OnStarted()
    {
    }

    /// <summary>Like <see cref="OnStarted"/>, for a start that takes more than one frame.</summary>
    protected internal virtual IEnumerator? StartedRoutine() => null;

    protected internal virtual void OnFrame()
    {
    }

    /// <summary>Each frame after tweens and animations have moved their targets.</summary>
    protected internal virtual void OnLate()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>The window was minimised (true) or restored (false).</summary>
    protected internal virtual void OnPause(bool isPaused)
    {
    }

    /// <summary>The window gained or lost the focus; the game runs on.</summary>
    protected internal virtual void OnFocus(bool hasFocus)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();

    /// <summary>Marks only this component for the end of the frame.</summary>
    public void Destroy()
    {
        if (this.IsAlive())
        {
            GameEngine.World.Doom(this);
        }
    }

    /// <summary>Calls one of the component's own methods after scaled seconds, never inside this call.</summary>
    public void Invoke(Action task, float delay) => GameEngine.Calls.Add(this, task.Method.Name, task, delay);

    public void Invoke(string method, float delay) => Schedule(method, delay);

    /// <summary>Whether the component has a method that can be called by this name.</summary>
    public bool CanInvoke(string method) => NamedMethods.Task(this, method) != null;

    /// <summary>Like <see cref="Invoke(Action, float)"/>, after dropping every pending call of that method.</summary>
    public void Reinvoke(Action task, float delay)
    {
        CancelInvoke(task);
        Invoke(task, delay);
    }

    public void Reinvoke(string method, float delay)
    {
        CancelInvoke(method);
        Invoke(method, delay);
    }

    public void InvokeRepeating(Action task, float delay, float interval) => GameEngine.Calls.Add(this, task.Method.Name, task, delay, interval);

    public void ReinvokeRepeating(Action task, float delay, float interval)
    {
        CancelInvoke(task);
        InvokeRepeating(task, delay, interval);
    }

    public bool IsInvoking(Action task) => GameEngine.Calls.IsPending(this, task.Method.Name);

    public void CancelInvoke(Action task) => CancelInvoke(task.Method.Name);

    public void CancelInvoke(string method) => GameEngine.Calls.Cancel(this, method);

    /// <summary>Drops every pending call of this component.</summary>
    public void CancelInvoke() => GameEngine.Calls.Cancel(this);

    /// <summary>Starts one of the component's own step-wise routines; its first stretch runs inside this call.</summary>
    public Coroutine? StartCoroutine(Func<IEnumerator> task) => GameEngine.Routines.Start(this, task.Method.Name, task());

    public Coroutine? StartCoroutine(string method)
    {
        if (NamedMethods.Routine(this, method) is { } task)
        {
            return StartCoroutine(task);
        }
        Log.Warning($"{GetType().Name} has no routine {method}");
        return null;
    }

    public Coroutine? StartCoroutine(IEnumerator steps) => GameEngine.Routines.Start(this, "", steps);

    public Coroutine? RestartCoroutine(Func<IEnumerator> task)
    {
        StopCoroutine(task);
        return StartCoroutine(task);
    }

    public Coroutine? RestartCoroutine(string method)
    {
        GameEngine.Routines.Stop(this, method);
        return StartCoroutine(method);
    }

    public void StopCoroutine(Func<IEnumerator> task) => GameEngine.Routines.Stop(this, task.Method.Name);

    public void StopCoroutine(Coroutine? routine) => routine?.Stop();

    public void StopAllCoroutines() => GameEngine.Routines.Stop(this);

    internal void Attach(SceneObject item)
    {
        if (owner != null)
        {
            throw new InvalidOperationException($"{GetType().Name} already stands on {owner.Path}");
        }
        owner = item;
    }

    /// <summary>Drops pending calls and ends routines, as when the component is destroyed.</summary>
    internal void Forget()
    {
        GameEngine.Calls.Cancel(this);
        GameEngine.Routines.Stop(this);
    }

    private void Schedule(string method, float delay)
    {
        if (NamedMethods.Task(this, method) is { } task)
        {
            GameEngine.Calls.Add(this, method, task, delay);
        }
        else
        {
            Log.Warning($"{GetType().Name} has no method {method}");
        }
    }
}
