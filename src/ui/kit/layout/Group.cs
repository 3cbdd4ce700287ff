using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A box with other boxes in it; hidden ones take no room.</summary>
public abstract class Group : Element
{
    private readonly List<Element> shown = [];

    public void Add(Element box)
    {
        box.Transform.SetParent(Transform);
        Invalidate();
    }

    /// <summary>Puts a box before those that stand at a place and after it.</summary>
    public void Insert(int place, Element box)
    {
        Add(box);
        box.Transform.SiblingIndex = place;
    }

    /// <summary>Removes everything that is in the box.</summary>
    public void Clear()
    {
        foreach (var child in Transform.Children.ToArray())
        {
            child.Object.Destroy();
        }
    }

    /// <summary>The boxes directly below, without the hidden ones.</summary>
    protected List<Element> Shown
    {
        get
        {
            shown.Clear();
            var children = Transform.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Object is { IsActive: true } child && child.IsAlive() && child.GetComponent<Element>() is { } box)
                {
                    shown.Add(box);
                }
            }
            return shown;
        }
    }

    protected static void Put(Element box, Vector2 position, Vector2 size)
    {
        box.Transform.LocalPosition = new Vector3(position + box.Slide, box.Transform.LocalPosition.Z);
        box.Place(size);
    }
}
