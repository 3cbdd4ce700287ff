using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Takes the messages of a platform that shares saved games between the player's devices; it finds the object by its name.</summary>
public sealed class iCloudEvents : Component
{
    private const string ObjectName = "iCloudEventListener";

    public static void Create()
    {
        if (SceneObject.Find(ObjectName) == null)
        {
            var listener = new SceneObject(ObjectName);
            listener.AddComponent<iCloudEvents>();
            listener.Persist();
        }
    }

    /// <summary>Another device has written another saved game.</summary>
    public void ChangedKeysEventPasser(string message)
    {
        Log.Info("[iCloud] Changed keys event");
        DistributedPrefs.SaveConflictDetected(message);
    }
}
