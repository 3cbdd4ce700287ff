/*
 * Shows the current choice as a label or a picture and passes arrow presses on. A Set call swaps
 * the content and stores which arrows work; a press then goes through Change, which hands -1 or 1
 * to the action. Nothing here moves to another choice by itself, so whoever receives the step has
 * to call Set again with the new content and arrow states.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Shows one of several choices between two arrows that lead to the ones before and after it.</summary>
public sealed class OptionCycler : Component
{
    private const float DisabledAlpha = 0.5f;

    public Label? label;
    public Picture? pic;
    public required Picture previousArrow;
    public required Picture nextArrow;

    private bool prevEnabled;
    private bool nextEnabled;
    private Action<int>? onChangeAction;

    /// <summary>Sets who is told that the player wants the choice before, -1, or after, 1.</summary>
    public void SetChangeAction(Action<int>? action) => onChangeAction = action;

    /// <summary>
    /// The stored flags are what stops a press in Change; the colours only show it, with half
    /// opacity for a disabled arrow.
    /// </summary>
    public void Set(bool prevEnabled, bool nextEnabled)
    {
        (this.prevEnabled, this.nextEnabled) = (prevEnabled, nextEnabled);
        previousArrow.Color = previousArrow.Color.WithAlpha(prevEnabled ? 1 : DisabledAlpha);
        nextArrow.Color = nextArrow.Color.WithAlpha(nextEnabled ? 1 : DisabledAlpha);
    }

    public void Set(string labelText, bool prevEnabled, bool nextEnabled)
    {
        if (label != null)
        {
            label.Text = labelText;
        }
        label?.Object.SetActive(true);
        pic?.Object.SetActive(false);
        Set(prevEnabled, nextEnabled);
    }

    public void Set(Sprite sprite, bool prevEnabled, bool nextEnabled)
    {
        label?.Object.SetActive(false);
        // Without a picture the label is hidden all the same, and only the arrows get their new
        // state.
        if (pic == null)
        {
            Log.Warning($"{GetTag()}Trying to set pic but no sprite renderer");
        }
        else
        {
            pic.Sprite = sprite;
            pic.Object.SetActive(true);
        }
        Set(prevEnabled, nextEnabled);
    }

    public void SetLabelColor(Color color)
    {
        if (label != null)
        {
            label.Color = color;
        }
    }

    public void PreviousButtonPressed() => Change(prevEnabled, -1);

    public void NextButtonPressed() => Change(nextEnabled, 1);

    public void SetActive(bool active) => Object.SetActive(active);

    private string GetTag() => $"[OptionCycler/{Object.Name}] ";

    private void Change(bool isEnabled, int step)
    {
        if (!isEnabled)
        {
            return;
        }
        // An enabled arrow without an action logs a warning, and the press has no other effect.
        if (onChangeAction == null)
        {
            Log.Warning($"{GetTag()}No change action");
        }
        onChangeAction?.Invoke(step);
    }
}
