using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A manager of which there is one: made when first asked for, kept until the program ends.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    private static readonly PerRun<T?> Live = new(() => null);
    private static readonly PerRun<bool> IsQuitting = new(() => false);

    /// <summary>The manager. There is none while the program ends; what may run then asks <see cref="HasInstance"/>.</summary>
    public static T Instance
    {
        get
        {
            if (!HasInstance && !IsQuitting.Value)
            {
                Create();
            }

            return Live.Value!;
        }
    }

    public static bool HasInstance => Live.Value.IsAlive();

    public static string GetName() => typeof(T).Name;

    public static string GetObjectName() => "." + GetName();

    public static string GetTag() => $"[{GetName()}] ";

    public static void Create()
    {
        if (HasInstance || ConnectInstanceIfExists())
        {
            return;
        }

        Live.Value = new SceneObject(GetObjectName()).AddComponent<T>();
        Live.Value.Init();
        Live.Value.Object.Persist();
    }

    public static void SetParent(Transform parent)
    {
        if (HasInstance)
        {
            Live.Value!.Transform.SetParent(parent);
        }
    }

    /// <summary>Sets a new manager up; most hang themselves under the persistent anchor first.</summary>
    protected virtual void Init()
    {
    }

    protected virtual void OnDestroyInternal() => IsQuitting.Value = true;

    protected sealed override void OnDestroyed()
    {
        if (Live.Value == this)
        {
            Live.Value = null;
        }

        OnDestroyInternal();
    }

    /// <summary>Takes a manager that a scene brought along.</summary>
    private static bool ConnectInstanceIfExists()
    {
        Live.Value = SceneObject.Find(GetObjectName())?.GetComponent<T>();
        return HasInstance;
    }
}
