using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>An area whose touches move a list.</summary>
public class RollerControl : Touchable
{
    public required Roller roller;

    public override void OnTouchDown() => roller.Pressed(Input.Pointer);

    public override void OnTouchDrag() => roller.Dragged(Input.Pointer);

    public override void OnTouchUp() => roller.Released();
}

/// <summary>The same in the menus, where touches count only while the menu takes input.</summary>
public class MenuRollerControl : RollerControl
{
    private bool pressed;

    public override void OnTouchDown()
    {
        if (MenuInput.Enabled)
        {
            base.OnTouchDown();
            pressed = true;
        }
    }

    public override void OnTouchDrag()
    {
        if (pressed)
        {
            base.OnTouchDrag();
        }
    }

    public override void OnTouchUp()
    {
        if (pressed)
        {
            base.OnTouchUp();
            pressed = false;
        }
    }
}
