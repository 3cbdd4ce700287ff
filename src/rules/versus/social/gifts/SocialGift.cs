using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One kind of thing that friends give each other: what waits for the player, who asks for it, who has got it.</summary>
public sealed class SocialGift(SocialMedia.RewardType reward, string item, string answerKey)
{
    private readonly IdList requests = new($"{item}_IDS");
    private readonly string countKey = $"{item}_CNT";
    private int usable;

    public SocialMedia.RewardType Reward => reward;

    /// <summary>The kind as it stands in a request.</summary>
    public string Item => item;

    /// <summary>Friends who have asked the player for it.</summary>
    public IdList Askers { get; } = new($"{item}_ASK_IDS");

    /// <summary>Those of them who have not got it yet.</summary>
    public IEnumerable<string> Unanswered => Askers.Ids.Where(id => !WasAnswered(id));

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

    /// <summary>Whether the player has sent it to a friend whose asking still waits on the network.</summary>
    public bool WasAnswered(string friendId) => GameEngine.Preferences.GetInt(answerKey + friendId) == 1;

    internal void MarkAnswered(string friendId) => GameEngine.Preferences.SetInt(answerKey + friendId, 1);

    /// <summary>Goes by what was known last, while the network can't be asked.</summary>
    internal void Restore() => usable = GameEngine.Preferences.GetInt(countKey);

    /// <summary>Whether the network has listed a gift before.</summary>
    internal bool IsKnown(string requestId) => requests.Contains(requestId);

    /// <summary>Takes over who asks on the network. What was answered goes from there, so that the friend can ask again.</summary>
    internal void UpdateAskers(IReadOnlyList<AppRequest> asks)
    {
        var answered = asks.Where(ask => WasAnswered(ask.Sender)).ToArray();
        foreach (var ask in answered)
        {
            SocialMediaDeleter.DeleteRequest(ask.Id);
        }
        foreach (var id in Askers.Ids)
        {
            GameEngine.Preferences.Delete(answerKey + id);
        }
        Askers.Set(asks.Except(answered).Select(ask => ask.Sender).Distinct());
    }

    /// <summary>Takes over what the network lists; true when there is more than the player can use yet.</summary>
    internal bool Update(IReadOnlyList<string> found)
    {
        Restore();
        requests.Set(found);
        Keep(found.Count);
        return found.Count > usable;
    }

    private void Keep(int count) => GameEngine.Preferences.SetInt(countKey, count);
}
