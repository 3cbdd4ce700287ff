using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One kind of thing that friends give each other: what waits for the player, who asks for it, who has got it.</summary>
public sealed class SocialGift(SocialMedia.RewardType reward, string item, string favourKey, string answerKey)
{
    private readonly IdList requests = new($"{item}_IDS");
    private readonly string countKey = $"{item}_CNT";
    private int usable;

    public SocialMedia.RewardType Reward => reward;

    /// <summary>The kind as it stands in a request.</summary>
    public string Item => item;

    /// <summary>Friends who have asked the player for it.</summary>
    public IdList Askers { get; } = new($"{item}_ASK_IDS");

    /// <summary>How many the player can use now.</summary>
    public int Count => Math.Min(usable, requests.Ids.Count);

    private Prize Prize => reward == SocialMedia.RewardType.Fuel ? new FuelPrize(1) : new BoostPrize(1);

    /// <summary>Gives one to the player; false when there is none.</summary>
    public bool TryUse()
    {
        if (Count == 0)
        {
            return false;
        }
        var used = requests.Ids[0];
        requests.Remove(used);
        Keep(--usable);
        SocialMediaDeleter.DeleteRequest(used);
        Prize.Give();
        return true;
    }

    /// <summary>Whether the player has already sent it to a friend in return for a gift, or because the friend asked.</summary>
    public bool WasSentTo(string friendId, bool isRequester) => GameEngine.Preferences.GetInt(SentKey(friendId, isRequester)) == 1;

    internal void MarkSent(string friendId, bool isRequester) => GameEngine.Preferences.SetInt(SentKey(friendId, isRequester), 1);

    /// <summary>Goes by what was known last, while the network can't be asked.</summary>
    internal void Restore() => usable = GameEngine.Preferences.GetInt(countKey);

    /// <summary>Takes over what the network lists; true when there is more than the player can use yet.</summary>
    internal bool Update(IReadOnlyList<string> found)
    {
        Restore();
        requests.Set(found);
        Keep(found.Count);
        return found.Count > usable;
    }

    private void Keep(int count) => GameEngine.Preferences.SetInt(countKey, count);

    private string SentKey(string friendId, bool isRequester) => (isRequester ? answerKey : favourKey) + friendId;
}
