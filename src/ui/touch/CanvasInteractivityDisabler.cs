using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Makes a canvas deaf while a popup lies over it.</summary>
public sealed class CanvasInteractivityDisabler : Component
{
    public required CanvasGroup canvasGroup;

    public void Refresh() => canvasGroup.IsInteractable = !PopupManager.HasActivePopups();

    protected override void OnEnabled()
    {
        Refresh();
        PopupManager.PopupUpdatedEvent.Add(Refresh);
    }

    protected override void OnDisabled() => PopupManager.PopupUpdatedEvent.Remove(Refresh);
}
