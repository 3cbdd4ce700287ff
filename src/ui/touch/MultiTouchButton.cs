using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Calls a method of a component as soon as a finger presses it.</summary>
public class MultiTouchButton : MultiTouchable
{
    public Component? control;
    public string methodToCall = "";

    public override void OnTouchDown(Vector2 position)
    {
        if (control.IsAlive())
        {
            control.Invoke(methodToCall, 0);
        }
    }
}
