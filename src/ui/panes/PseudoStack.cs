using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A list used as a stack, its end being the top; no element is ever in it twice.</summary>
public sealed class PseudoStack<T> : List<T>
    where T : class
{
    /// <summary>Puts an element on top, also when it lay deeper.</summary>
    public void Push(T element)
    {
        PopFirst(element);
        Add(element);
    }

    public T? Pop()
    {
        if (Count == 0)
        {
            Log.Error("Nothing to pop");
            return null;
        }
        return Pop(Count - 1);
    }

    public T? Pop(int index)
    {
        if (index >= Count)
        {
            Log.Error("Index out of bounds while popping");
            return null;
        }
        var element = this[index];
        RemoveAt(index);
        return element;
    }

    /// <summary>Takes an element out from wherever it lies; false when it isn't there.</summary>
    public bool PopFirst(T item)
    {
        var index = LastIndexOf(item);
        if (index < 0)
        {
            return false;
        }
        RemoveAt(index);
        return true;
    }

    public T? Peek()
    {
        if (Count == 0)
        {
            Log.Error("Nothing to peek");
            return null;
        }
        return this[^1];
    }
}
