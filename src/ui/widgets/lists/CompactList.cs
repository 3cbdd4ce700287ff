using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A centred row of small pictures of which one is marked as the current one.</summary>
public sealed class CompactList : Component
{
    public required Template itemTemplate;

    private readonly List<CompactListItem> items = [];
    private Action<string>? onItemPressed;

    public void Create(string[] ids)
    {
        ClearExisting();
        for (var i = 0; i < ids.Length; i++)
        {
            var item = CreationHelper.SpawnLocal<CompactListItem>(itemTemplate, Transform)!;
            item.Transform.LocalPosition = new Vector3(item.width * (i + ((1 - ids.Length) / 2f)), 0, 0);
            item.Setup(this, ids[i]);
            items.Add(item);
        }
    }

    public void ClearExisting()
    {
        items.ForEach(static item => item.Object.Destroy());
        items.Clear();
    }

    public CompactListItem? GetItem(string id) => items.Find(item => item.itemId == id);

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetFirstItemActive()
    {
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Toggle(i == 0);
        }
    }

    public void SetItemActive(string id) => items.ForEach(item => item.Toggle(item.itemId == id));

    public void SetItemPressedAction(Action<string>? action) => onItemPressed = action;

    /// <summary>Tells whoever uses the list; which item is the current one stays theirs to say.</summary>
    public void ItemPressed(string itemId) => onItemPressed?.Invoke(itemId);
}
