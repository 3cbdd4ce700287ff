/*
 * Keeps the level, its data and the closing callback while the popup is up, and is registered for
 * the escape button during that time. Show and Close are counterparts, and escape takes the same
 * path as Close.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.UI;

/// <summary>Celebrates a new level of the player.</summary>
public sealed class PopupLevel : Component, IEscapeBackable
{
    private Action? onClose;

    public int level { get; private set; }

    public PlayerLevelData? levelData { get; private set; }

    public void Show(int level, PlayerLevelData levelData, Action onClose)
    {
        this.level = level;
        this.levelData = levelData;
        this.onClose = onClose;
        Object.SetActive(true);
        EscapeButtonHandler.Register(this);
    }

    public void Close()
    {
        EscapeButtonHandler.Deregister(this);
        Object.SetActive(false);
        // Runs last, so the callback finds the popup hidden and deregistered and can call Show
        // again.
        onClose?.Invoke();
    }

    public void EscapeButtonAction() => Close();
}
