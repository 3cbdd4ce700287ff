using VortaRun.Engine;
using VortaRun.UI;

namespace ZLT;

/// <summary>Calls a method of a component as soon as it is pressed.</summary>
public class Button : Touchable
{
    private readonly NamedAction action = new();

    /// <summary>The component whose method the button calls.</summary>
    public Component? control
    {
        get => action.Control;
        set => action.Control = value;
    }

    /// <summary>The name of a method without arguments.</summary>
    public string methodToCall
    {
        get => action.Method;
        set => action.Method = value;
    }

    /// <summary>Binds the button to a component's own method.</summary>
    public void SetAction(Action method) => action.Bind(method);

    public override void OnTouchDown() => CallMethod();

    protected void CallMethod()
    {
        if (methodToCall == "")
        {
            Log.Warning($"No action in: {Object.Name}");
        }
        action.Call();
    }
}
