/*
 * Turns a press of the back key into EscapeEvent, which EscapeButtonHandler.Init subscribes to
 * after it has called Create. The single listener hangs under the persistent anchor, and Created
 * keeps a second Create from adding another.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>Watches the back key in every scene.</summary>
public sealed class EscapeButtonListener : Component
{
    private static readonly PerRun<bool> Created = new(() => false);

    public static GameEvent EscapeEvent { get; } = new();

    public static bool created => Created.Value;

    public override int Order => -250;

    public static void Create()
    {
        if (!created)
        {
            new SceneObject("EscapeListener", PersistentAnchor.Get()).AddComponent<EscapeButtonListener>();
            Created.Value = true;
        }
    }

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Escape))
        {
            EscapeEvent.Fire();
        }
    }
}
