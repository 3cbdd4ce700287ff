using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>
/// A full-screen screen of the menu. What it does while it comes or goes may fail: the menu is led through the change all
/// the same, so that the player can go on.
/// </summary>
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

    private bool hasFailed;

    /// <summary>Whether the player has been here before.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>The car that the top bar names while the pane is open; without one it is the player's own.</summary>
    public virtual (CarData Data, int Rating)? CarInBar => null;

    public virtual void EscapeButtonAction()
    {
        if (MenuInput.Enabled)
        {
            Back();
        }
    }

    public virtual void Init() => isInitialized = true;

    /// <summary>Initialises the pane ahead of its first opening; if that fails, the opening tries again.</summary>
    public void Prepare() => Guard.Run(Init, this, nameof(Init));

    public virtual void Refresh()
    {
    }

    /// <summary>A new visit begins while the last one still lies on the way back: it is for the same purpose, if the pane has any.</summary>
    public virtual void WillRise()
    {
    }

    /// <summary>The player is coming back, to go on where the pane was left; without this call a visit begins anew.</summary>
    public virtual void WillResume()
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

    public virtual void ShowFinished()
    {
    }

    public virtual void WillHide()
    {
    }

    public virtual void StartHide() => GetComponent<ScreenMotion>()?.Leave();

    /// <summary>The next pane is already coming.</summary>
    public virtual void HideFinished()
    {
    }

    public void Show()
    {
        hasFailed = !Guard.Run(WillShow, this, nameof(WillShow));
        Object.SetActive(true);
        hasFailed |= !Guard.Run(StartShow, this, nameof(StartShow));
        Invoke(Arrive, showTime);
    }

    public void Hide()
    {
        WasLeft = true;
        IPaneHost.Current?.PaneWillHide(this);
        Guard.Run(WillHide, this, nameof(WillHide));
        Guard.Run(StartHide, this, nameof(StartHide));
        Invoke(Leave, hideTime);
    }

    /// <summary>Asks the pane to make way. One that has failed can't hold the player.</summary>
    public bool MakesWay()
    {
        var stays = false;
        Guard.Run(
            () =>
            {
                if (!hasFailed && !CanHide())
                {
                    PrepareToHide();
                    stays = true;
                }
            },
            this,
            nameof(MakesWay));
        return !stays;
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

    private void Arrive()
    {
        IPaneHost.Current?.PaneShown(this);
        ShowFinished();
    }

    private void Leave()
    {
        Object.SetActive(false);
        IPaneHost.Current?.PaneHidden(this);
        HideFinished();
    }
}
