using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>A modal window above the current pane.</summary>
public abstract class Window : Component
{
    public virtual void Show() => SetActive(true);

    public virtual void Hide() => SetActive(false);

    public virtual void SetActive(bool active) => Object.SetActive(active);

    /// <summary>The window's own state, whatever lies above it in the tree.</summary>
    public virtual bool IsActive() => Object.IsActive;
}
