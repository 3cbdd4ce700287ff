using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A full-screen screen of the menu. Overrides call their base, which leads the menu through the change.</summary>
public abstract class Pane : Component, IEscapeBackable
{
    /// <summary>The key under which the menu knows the pane.</summary>
    public PaneType type;

    public bool hasTopBar = true;
    public bool hasBackOnTopBar = true;
    public bool isInitialized;

    /// <summary>Seconds that the pane's own animation takes when it comes.</summary>
    public float showTime;

    /// <summary>Seconds that the pane's own animation takes when it goes.</summary>
    public float hideTime;

    public virtual void EscapeButtonAction()
    {
        if (MenuInput.Enabled)
        {
            Back();
        }
    }

    public virtual void Init() => isInitialized = true;

    public virtual void Refresh()
    {
    }

    public virtual void WillShow()
    {
        if (!isInitialized)
        {
            Init();
        }
        Object.SetActive(true);
    }

    public virtual void StartShow() => GetComponent<ScreenMotion>()?.Enter();

    public virtual void ShowFinished() => IPaneHost.Current?.PaneShown(this);

    public virtual void WillHide() => IPaneHost.Current?.PaneWillHide(this);

    public virtual void StartHide() => GetComponent<ScreenMotion>()?.Leave();

    public virtual void HideFinished()
    {
        Object.SetActive(false);
        IPaneHost.Current?.PaneHidden(this);
    }

    public virtual void Show()
    {
        WillShow();
        StartShow();
        Invoke(ShowFinished, showTime);
    }

    public virtual void Hide()
    {
        WillHide();
        StartHide();
        Invoke(HideFinished, hideTime);
    }

    /// <summary>False keeps the pane open for now; <see cref="PrepareToHide"/> is then called in place of hiding.</summary>
    public virtual bool CanHide() => true;

    public virtual void PrepareToHide()
    {
    }

    public virtual void Back() => IPaneHost.Current?.GoBack();

    /// <summary>The menu scene is about to be left.</summary>
    public virtual void WillChangeScene()
    {
    }
}
