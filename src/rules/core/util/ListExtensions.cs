using System.Diagnostics.CodeAnalysis;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Random picks, shuffles and removals on lists and arrays.</summary>
public static class ListExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? items) => items is not { Count: > 0 };

    /// <summary>An element at a random place; the default value when there is none.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> items) =>
        items.Count == 0 ? default : items[GameEngine.Random.Range(0, items.Count)];

    public static void Swap<T>(this IList<T> items, int index1, int index2) =>
        (items[index1], items[index2]) = (items[index2], items[index1]);

    /// <summary>Mixes the elements so that none stays in its place.</summary>
    public static void Shuffle<T>(this IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            items.Swap(i, GameEngine.Random.Range(0, i));
        }
    }

    /// <summary>Removes and returns the element at the index.</summary>
    public static T? Pop<T>(this List<T> items, int index)
    {
        if (index >= items.Count)
        {
            Log.Error("Index out of bounds while popping");
            return default;
        }

        T item = items[index];
        items.RemoveAt(index);
        return item;
    }

    /// <summary>Removes and returns an element at a random place.</summary>
    public static T? PopRandom<T>(this List<T> items)
    {
        if (items.Count == 0)
        {
            Log.Error("List empty while popping");
            return default;
        }

        return items.Pop(GameEngine.Random.Range(0, items.Count));
    }

    /// <summary>Removes the first occurrence of each of the items.</summary>
    public static void RemoveRange<T>(this List<T> items, IEnumerable<T> removed)
    {
        foreach (T item in removed)
        {
            items.Remove(item);
        }
    }
}
