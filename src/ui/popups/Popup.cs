using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>A small panel over the menu: a title, a text and a row of buttons.</summary>
public class Popup : Component, IEscapeBackable
{
    private const float SlideHeight = 500;
    private const float OpeningSeconds = 0.2f;
    private const float ButtonGap = 20;

    public TMProLocalizedLabel? labelDisplay;
    public TMProLocalizedLabel? bodyDisplay;

    /// <summary>Runs when the popup is closed without pressing a button.</summary>
    public Action? onCloseAction;

    public PopupButtonParams[] buttonParams = [];
    public List<PopupButton> buttons = [];

    /// <summary>From the middle of a button to that of the next.</summary>
    public float buttonWidth = 300;

    /// <summary>The middle of the row of buttons.</summary>
    public Vector2 buttonPivot;

    /// <summary>Whether the back key closes the popup.</summary>
    public bool closeableViaButton;

    /// <summary>Dims what lies behind.</summary>
    public Renderer? background;

    /// <summary>The part that slides in.</summary>
    public Transform? bodyGroup;

    /// <summary>Raised with each popup that closes, before it is destroyed.</summary>
    public static GameEvent<Popup> ClosedEvent { get; } = new();

    /// <summary>Set as soon as the popup is about to close.</summary>
    public bool willClose { get; private set; }

    /// <summary>Opens a popup that only its buttons close.</summary>
    public void Init()
    {
        closeableViaButton = false;
        SetAnimated();
    }

    /// <summary>Opens a popup that the back key closes too.</summary>
    public void Init(Action? closeAction)
    {
        onCloseAction = closeAction;
        closeableViaButton = true;
        SetAnimated();
    }

    public void SetAnimated()
    {
        if (bodyGroup == null)
        {
            return;
        }
        var height = bodyGroup.LocalPosition.Y;
        bodyGroup.SetLocalPositionY(height + SlideHeight);
        bodyGroup.LocalMoveYTo(height, OpeningSeconds).With(Ease.OutSine);
        if (background is { } backdrop)
        {
            var alpha = backdrop.Material.Color.A;
            backdrop.Material.Color = backdrop.Material.Color.WithAlpha(0);
            backdrop.MaterialFadeTo(alpha, OpeningSeconds).With(Ease.OutCubic);
        }
    }

    /// <summary>Lays out a row of buttons around the pivot.</summary>
    public void SetButtons(params PopupButtonParams[] buttonParams)
    {
        this.buttonParams = buttonParams;
        var left = buttonPivot.X - (buttonWidth * (buttonParams.Length - 1) / 2);
        for (var i = 0; i < buttonParams.Length; i++)
        {
            var place = new Vector3(left + (buttonWidth * i), buttonPivot.Y, 0);
            if (PopupButton.Create(buttonParams[i].variant, bodyGroup ?? Transform, place) is { } button)
            {
                button.SetWidth(buttonWidth - ButtonGap);
                Fill(button, i);
                buttons.Add(button);
            }
        }
    }

    /// <summary>Lays out a row of buttons and moves one of them aside.</summary>
    public void SetButtonsWithX(int n, float addX, params PopupButtonParams[] buttonParams)
    {
        SetButtons(buttonParams);
        foreach (var button in buttons.Where(button => button.buttonIndex == n))
        {
            button.Transform.SetPositionX(button.Transform.Position.X + addX);
        }
    }

    /// <summary>Fills the buttons that the template has placed.</summary>
    public void SetButtonDatas(params PopupButtonParams[] buttonParams)
    {
        this.buttonParams = buttonParams;
        for (var i = 0; i < buttonParams.Length; i++)
        {
            if (i >= buttons.Count)
            {
                Log.Error("Not enough buttons to set via params!");
                return;
            }
            Fill(buttons[i], i);
        }
    }

    public void SetLabel(string labelId, params string[] parameters) => labelDisplay?.Refresh(labelId, parameters);

    public void SetBody(string bodyId, params string[] parameters) => bodyDisplay?.Refresh(bodyId, parameters);

    public void SetLabelExplicit(string labelText) => labelDisplay?.RefreshExplicit(labelText);

    public void SetBodyExplicit(string bodyText) => bodyDisplay?.RefreshExplicit(bodyText);

    public void HideLabel() => labelDisplay?.Object.SetActive(false);

    public void SetActive(bool active) => Object.SetActive(active);

    public void ButtonAction(int buttonIndex)
    {
        var pressed = buttonParams[buttonIndex];
        willClose |= pressed.closeOnPress;
        try
        {
            pressed.action?.Invoke();
        }
        finally
        {
            if (pressed.closeOnPress)
            {
                Close();
            }
        }
    }

    /// <summary>Closes the popup as the back key does.</summary>
    public void CloseAction()
    {
        willClose = true;
        try
        {
            onCloseAction?.Invoke();
        }
        finally
        {
            Close();
        }
    }

    public void Close()
    {
        ClosedEvent.Fire(this);
        Object.Destroy();
    }

    public virtual void EscapeButtonAction()
    {
        if (closeableViaButton)
        {
            CloseAction();
        }
    }

    protected override void OnEnabled() => EscapeButtonHandler.Register(this);

    protected override void OnDisabled() => EscapeButtonHandler.Deregister(this);

    private void Fill(PopupButton button, int index)
    {
        var data = buttonParams[index];
        button.Init(this, index);
        button.SetLabel(data.labelId);
        if (button.GetComponent<ButtonElement>() is { } shape)
        {
            // A single answer only leads on, whatever its colour.
            shape.Press = buttonParams.Length > 1 ? PressKind.Binds : PressKind.LeadsOn;
        }
        if (data.locParams.Length > 0)
        {
            button.SetParameters(data.locParams);
        }
    }
}
