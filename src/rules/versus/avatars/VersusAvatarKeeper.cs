/*
 * Keeps one entry for each person, with the picture and the fetchers that show it. GetAvatar
 * registers a fetcher and either answers at once or starts a coroutine that downloads and decodes
 * the picture; AvatarTextureReceived then stores it, tells the registered fetchers and trims the
 * list. Fetchers must call ReleaseAvatar when done, because an entry with a fetcher is not
 * removed.
 */
using System.Collections;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Loads the pictures of people on the social network once for all who show them, and forgets the oldest that nobody shows.</summary>
public sealed class VersusAvatarKeeper : Component
{
    private const int maxStoredAvatars = 20;
    private const string AddressKey = "profile_pictures_url";
    private const int Size = 100;
    private const int MaxBytes = 1 << 20;

    /// <summary>From the oldest to the newest.</summary>
    private readonly List<VersusAvatar> avatars = [];

    public static string GetTag() => "[VersusAvatarStore] ";

    /// <summary>Gives somebody a person's picture, at once when it is here and otherwise as soon as it has come.</summary>
    public void GetAvatar(string avatarId, IVersusAvatarFetcher fetcher)
    {
        var avatar = Find(avatarId);
        if (avatar == null)
        {
            avatar = new VersusAvatar(avatarId);
            avatars.Add(avatar);
        }
        // A fetcher that asks twice is listed once, so a single release is enough to free the
        // entry.
        if (!avatar.Fetchers.Contains(fetcher))
        {
            avatar.Fetchers.Add(fetcher);
        }
        if (avatar.Texture is { } texture)
        {
            fetcher.VersusAvatarReceived(avatarId, texture);
        }
        else
        {
            // A failed download leaves Texture null, so the next request for this person comes
            // here and tries again.
            FetchProfileImageForUserId(avatarId, picture => AvatarTextureReceived(avatarId, picture), Size, Size);
        }
    }

    /// <summary>Tells that somebody no longer shows a picture; it stays at hand.</summary>
    public void ReleaseAvatar(string id, IVersusAvatarFetcher fetcher) => Find(id)?.Fetchers.Remove(fetcher);

    public void FetchProfileImageForUserId(string userId, Action<Texture?> completionHandler, int width, int height)
    {
        var people = ParameterManager.Instance.Find(AddressKey);
        // The id is escaped so that characters such as "/" or "?" in it can't change the address's
        // path or query.
        StartCoroutine(FetchImageAtUrl($"{people}{Uri.EscapeDataString(userId)}/picture?width={width}&height={height}", completionHandler));
    }

    public void AvatarTextureReceived(string id, Texture? avatarTexture)
    {
        if (Find(id) is not { } avatar)
        {
            Log.Warning($"{GetTag()}Received texture without a valid request: {id}");
            return;
        }
        if (avatarTexture == null)
        {
            Log.Error($"{GetTag()}Received texture is null: {id}");
            // The entry and its fetchers stay, but the fetchers are not told of the failure.
            return;
        }
        avatarTexture.Name = "avtex_" + id;
        avatar.Texture = avatarTexture;
        // Goes through a copy, because a fetcher may release or request a picture while it is
        // being told, and changing the list during the loop would throw.
        foreach (var fetcher in avatar.Fetchers.ToArray())
        {
            fetcher.VersusAvatarReceived(id, avatarTexture);
        }
        RemoveUnused();
    }

    private static IEnumerator FetchImageAtUrl(string url, Action<Texture?> completionHandler)
    {
        using var request = GameEngine.Web.Get(url, maxBytes: MaxBytes);
        yield return request;
        // Decoding happens before the coroutine ends, since the request is disposed then.
        completionHandler(Decode(request));
    }

    private static Texture? Decode(WebRequest request)
    {
        var error = request.Error;
        // No error text means that the bytes arrived. Bytes that are no readable picture end up in
        // the same log line and also give null.
        if (string.IsNullOrEmpty(error))
        {
            try
            {
                return Texture.FromFile(request.Bytes);
            }
            catch (InvalidDataException fault)
            {
                error = fault.Message;
            }
        }
        Log.Info($"{GetTag()}Error attempting to load profile image: {error}");
        return null;
    }

    private void RemoveUnused()
    {
        var need = avatars.Count - maxStoredAvatars;
        if (need <= 0)
        {
            return;
        }
        var unused = avatars.FindAll(avatar => avatar.Fetchers.Count == 0);
        // New entries are added at the end, so Take picks the oldest unused ones. With 23 entries
        // need is 3; if only 2 are unused, 21 remain, and the limit is exceeded until a later
        // picture arrives and more are free.
        var removed = unused.Take(need).ToHashSet();
        avatars.RemoveAll(removed.Contains);
        Log.Info($"{GetTag()}Need to remove: {need} | Unused: {unused.Count} | Removed: {removed.Count}");
    }

    private VersusAvatar? Find(string id) => avatars.Find(avatar => avatar.Id == id);

    /// <summary>One person's picture and those who show it.</summary>
    private sealed class VersusAvatar(string id)
    {
        public string Id { get; } = id;

        public Texture? Texture { get; set; }

        public List<IVersusAvatarFetcher> Fetchers { get; } = [];
    }
}
