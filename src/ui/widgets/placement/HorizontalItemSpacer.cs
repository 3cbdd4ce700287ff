using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Sets items at equal distances between two places; a single one stands at the first.</summary>
public sealed class HorizontalItemSpacer : Component
{
    public Transform[] items = [];
    public float minX;
    public float maxX;

    public void Refresh()
    {
        for (var i = 0; i < items.Length; i++)
        {
            var x = minX + (i * (maxX - minX) / Math.Max(1, items.Length - 1));
            items[i].LocalPosition = items[i].LocalPosition with { X = x };
        }
    }
}
