/*
 * Gives each request a scene object under this one and counts those that run. StartRequest wraps
 * both receivers in Ending, which lowers the count and destroys the object, so a request must call
 * exactly one receiver, once.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>Runs web requests, each on an object of its own that goes when the request has ended.</summary>
public sealed class Requester : MonoSingleton<Requester>
{
    private uint lastId;

    public int ActiveRequestCount { get; private set; }

    public void StartRequest<T>(string url, Action<string> onComplete, Action<string> onFailure, Action<float>? onProgressChange = null)
        where T : Request, new()
    {
        if (!GameEngine.Network.IsConnected)
        {
            onFailure("No net");
            return;
        }

        var holder = new SceneObject($"{typeof(T).FullName}{lastId++}");
        holder.Transform.SetParent(Transform);
        // Counted before Get, so that a request that ends at once cannot take the count to -1.
        ActiveRequestCount++;
        holder.AddComponent<T>().Get(url, Ending(onComplete), Ending(onFailure), onProgressChange);

        Action<string> Ending(Action<string> receiver) => text =>
        {
            ActiveRequestCount--;
            holder.Destroy();
            // Called last, so that the receiver sees the lowered count.
            receiver(text);
        };
    }
}
