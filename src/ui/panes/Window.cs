using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A modal window above the current pane. The one that opened last lies in front and gets the back key.</summary>
public abstract class Window : Component
{
    /// <summary>In front of the panes and the information bar.</summary>
    private const float FurthestDepth = -150;

    /// <summary>How far the window's parts reach towards the player.</summary>
    protected virtual float Thickness => 40;

    /// <summary>Whether any window is open.</summary>
    public static bool IsAnyOpen => OpenOnes.Any();

    /// <summary>Windows that are part of a pane keep their place in it.</summary>
    private static IEnumerable<Window> OpenOnes => SceneObject.FindAll<Window>().Where(window => window.Transform.Parent == null);

    public virtual void Show() => SetActive(true);

    public virtual void Hide() => SetActive(false);

    public virtual void SetActive(bool active)
    {
        if (active && Transform.Parent == null)
        {
            var depth = OpenOnes.Where(window => window != this)
                .Select(window => window.Transform.LocalPosition.Z - window.Thickness).Append(FurthestDepth).Min();
            Transform.LocalPosition = Transform.LocalPosition with { Z = depth };
        }
        Object.SetActive(active);
        if (this is IEscapeBackable closable)
        {
            EscapeButtonHandler.Deregister(closable);
            if (active)
            {
                EscapeButtonHandler.Register(closable);
                LetPopupsFirst();
            }
        }
    }

    /// <summary>The window's own state, whatever lies above it in the tree.</summary>
    public virtual bool IsActive() => Object.IsActive;

    /// <summary>A popup that is open already lies before the window, and closes first.</summary>
    private void LetPopupsFirst()
    {
        foreach (var popup in SceneObject.FindAll<Popup>().Where(popup => popup.Transform.Position.Z < Transform.Position.Z).ToArray())
        {
            EscapeButtonHandler.Deregister(popup);
            EscapeButtonHandler.Register(popup);
        }
    }
}
