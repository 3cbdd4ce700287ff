using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The large button that starts a race.</summary>
public sealed class RaceButton : MenuButton
{
    public required ButtonElement body { get; init; }

    public bool buttonEnabled { get; private set; } = true;

    /// <summary>Builds the button; the tutorial may forbid it by its action name.</summary>
    public static RaceButton Create(string textId, string actionName = "")
    {
        var body = Ui.Action("").Saying(textId).LeadingOn().Flashing();
        return body.Object.AddComponent(new RaceButton { body = body, actionName = actionName });
    }

    public void SetEnabled(bool enabled)
    {
        buttonEnabled = enabled;
        body.State = enabled ? ButtonState.Normal : ButtonState.Disabled;
    }

    public override bool IsPressValid() => base.IsPressValid() && buttonEnabled;
}
