using VortaRun.Engine;

namespace VortaRun.Game.Versus;

/// <summary>A friend on the social network.</summary>
public sealed record SocialFriend(string Id, string Name);

// Who the friends are, and which of them wait for something.
public static partial class SocialMedia
{
    /// <summary>Friends who have sent a gift that the player can return.</summary>
    public static IdList Donors { get; } = new("Donors");

    /// <summary>Friends who have asked for something.</summary>
    public static IdList Requesters { get; } = new("Requesters");

    /// <summary>Asks the network for the friends' names; those that it does not tell are left out.</summary>
    public static void FindFriends(IReadOnlyList<string> ids, Action<IReadOnlyList<SocialFriend>> found)
    {
        var friends = new SocialFriend?[ids.Count];
        var left = ids.Count;
        if (left == 0)
        {
            found([]);
        }
        for (var i = 0; i < ids.Count; i++)
        {
            var place = i;
            Network.Get(ids[place]).Then(call =>
            {
                if (call.IsSuccess && call.Value.GetText("name") is { } name)
                {
                    friends[place] = new SocialFriend(ids[place], name);
                }
                else
                {
                    Log.Info($"No name for {ids[place]}: {call.Error?.Message}");
                }
                if (--left == 0)
                {
                    found([.. friends.OfType<SocialFriend>()]);
                }
            });
        }
    }
}
