using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Calls a method of a component as soon as a finger presses it.</summary>
public class MultiTouchButton : MultiTouchable
{
    private readonly NamedAction action = new();

    public Component? control
    {
        get => action.Control;
        set => action.Control = value;
    }

    public string methodToCall
    {
        get => action.Method;
        set => action.Method = value;
    }

    /// <summary>Binds the button to a component's own method.</summary>
    public void SetAction(Action method) => action.Bind(method);

    public override void OnTouchDown(Vector2 position) => action.Call();
}
