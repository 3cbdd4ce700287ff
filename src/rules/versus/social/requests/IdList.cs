using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Ids that the device remembers under a name, each followed by a bar.</summary>
public sealed class IdList(string key)
{
    private const char End = '|';

    public IReadOnlyList<string> Ids =>
        GameEngine.Preferences.GetText(key).Split(End, StringSplitOptions.RemoveEmptyEntries);

    public bool Contains(string id) => Ids.Contains(id);

    /// <summary>Appends an id; false when the list holds it already.</summary>
    public bool Add(string id)
    {
        if (Contains(id))
        {
            return false;
        }
        Set([.. Ids, id]);
        return true;
    }

    public void Remove(string id) => Set(Ids.Where(held => held != id));

    public void Clear() => Set([]);

    public void Set(IEnumerable<string> ids) => GameEngine.Preferences.SetText(key, string.Concat(ids.Select(id => id + End)));
}
