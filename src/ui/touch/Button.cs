using VortaRun.Engine;
using VortaRun.Game.UI;

namespace ZLT;

/// <summary>Calls a method of a component as soon as it is pressed.</summary>
public class Button : Touchable
{
    /// <summary>The component whose method the button calls.</summary>
    public Component? control;

    /// <summary>The name of a method without arguments.</summary>
    public string methodToCall = "";

    /// <summary>Binds the button to a component's own method.</summary>
    public void SetAction(Action action)
    {
        control = action.Target as Component ?? throw new ArgumentException("A button calls methods of components only", nameof(action));
        methodToCall = action.Method.Name;
    }

    public override void OnTouchDown() => CallMethod();

    /// <summary>The method runs a moment later, when the touch has been dealt with.</summary>
    protected void CallMethod()
    {
        if (methodToCall == "")
        {
            Log.Warning($"No action in: {Object.Name}");
        }
        else if (control.IsAlive())
        {
            control.Invoke(methodToCall, 0);
        }
    }
}
