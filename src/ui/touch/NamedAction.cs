using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The component's method that a press calls by its name. A name that the component doesn't have fails as soon as it is bound.</summary>
public sealed class NamedAction
{
    private Component? control;
    private string method = "";

    public Component? Control
    {
        get => control;
        set => Bind(value, method);
    }

    public string Method
    {
        get => method;
        set => Bind(control, value);
    }

    public void Bind(Component? control, string method)
    {
        if (control != null && method != "" && !control.CanInvoke(method))
        {
            throw new ArgumentException($"{control.GetType().Name} has no method {method} for a button to call", nameof(method));
        }
        (this.control, this.method) = (control, method);
    }

    /// <summary>Binds a component's own method.</summary>
    public void Bind(Action action) => Bind(
        action.Target as Component ?? throw new ArgumentException("A button calls methods of components only", nameof(action)),
        action.Method.Name);

    /// <summary>The method runs a moment later, when the touch has been dealt with.</summary>
    public void Call()
    {
        if (control.IsAlive() && method != "")
        {
            control.Invoke(method, 0);
        }
    }
}
