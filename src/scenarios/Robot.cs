using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>A player made of code: it sees names and words on the screen, presses what it sees, and waits.</summary>
public sealed class Robot(IStage stage)
{
    public const float FrameTime = 1f / 60;

    private const int FramesPerPress = 6;

    private const double Glance = 0.35;
    private const double Look = 0.85;

    private Vector2 pointer;
    private double pressedAt = double.NegativeInfinity;

    /// <summary>How often something on the screen was pressed.</summary>
    public int PressCount { get; private set; }

    /// <summary>Lets the game run on for some seconds.</summary>
    public void Wait(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameTime)
        {
            stage.Frame();
        }
    }

    /// <summary>Runs the game until a condition holds; gives up after a time.</summary>
    public void WaitUntil(string what, Func<bool> condition, float atMost = 30)
    {
        for (var left = atMost; !condition(); left -= FrameTime)
        {
            if (left <= 0)
            {
                stage.TakePicture("stuck");
                throw new ScenarioException($"Waited {atMost} s in vain: {what}. Sees: {string.Join(", ", Eyes.FindButtons().Select(sight => sight.Name))}");
            }
            stage.Frame();
        }
    }

    public void Expect(string what, bool holds)
    {
        if (!holds)
        {
            stage.TakePicture("unexpected");
            throw new ScenarioException($"Expected: {what}");
        }
    }

    /// <summary>Presses what has this name, or what shows these words, once it can be seen.</summary>
    public void Press(string nameOrWords)
    {
        Transform? target = null;
        WaitUntil($"{nameOrWords} can be pressed", () => (target = Find(nameOrWords)) != null, atMost: 10);
        LookAndPress(target!);
    }

    /// <summary>Presses the middle of what can be touched.</summary>
    public void Press(Component item)
    {
        var area = item.Object.GetComponentInChildren<BoxCollider>() ?? throw new ScenarioException($"{item.Object.Name} can't be touched");
        LookAndPress(area.Transform);
    }

    /// <summary>Presses the button that does something, once nothing lies over it.</summary>
    public void Press(Action action)
    {
        Sight? sight = null;
        WaitUntil(
            $"{action.Method.DeclaringType?.Name}.{action.Method.Name} can be pressed",
            () => (sight = Eyes.FindButtons().Find(item => item.Does(action))) != null,
            atMost: 5);
        LookAndPress(sight!.Button.Transform);
    }

    /// <summary>Whether a button that does this can be seen, with nothing over it.</summary>
    public bool CanPress(Action action) => Eyes.FindButtons().Exists(item => item.Does(action));

    /// <summary>Minimises the game for some seconds, which pass at once.</summary>
    public void StayAway(int seconds)
    {
        GameEngine.Pause();
        ((ManualClock)GameEngine.Clock).Advance(TimeSpan.FromSeconds(seconds));
        GameEngine.Resume();
        // What has arrived meanwhile is unpacked a second later.
        Wait(1.2f);
    }

    /// <summary>Lets the computer sleep with the game open; the window notices when it wakes.</summary>
    public void Sleep(int seconds)
    {
        ((ManualClock)GameEngine.Clock).Advance(TimeSpan.FromSeconds(seconds));
        GameEngine.Pause();
        GameEngine.Resume();
        stage.Frame();
    }

    public bool Sees(string nameOrWords) => Find(nameOrWords) != null;

    public void PressAt(Vector2 screenPoint)
    {
        PressCount++;
        (pointer, pressedAt) = (screenPoint, GameEngine.Clock.RealTime);
        Input.Feed(new InputSnapshot { Pointer = pointer, IsPointerDown = true, PointerPresses = 1 });
        Wait(FramesPerPress * FrameTime);
        Input.Feed(new InputSnapshot { Pointer = pointer, WasPointerReleased = true });
        Wait(2 * FrameTime);
    }

    /// <summary>Holds a key for a time; 0 is a short tap.</summary>
    public void Hold(Key key, float seconds = 0)
    {
        var keys = new KeySet(key);
        Input.Feed(new InputSnapshot { Pointer = pointer, HeldKeys = keys, PressedKeys = keys });
        Wait(Math.Max(seconds, 2 * FrameTime));
        Input.Feed(new InputSnapshot { Pointer = pointer });
        stage.Frame();
    }

    /// <summary>Keeps keys down until told otherwise; none lets go of all.</summary>
    public void Keep(params ReadOnlySpan<Key> keys) => Input.Feed(new InputSnapshot { Pointer = pointer, HeldKeys = new KeySet(keys) });

    /// <summary>Lets one picture pass.</summary>
    public void Step() => stage.Frame();

    public void Type(string text)
    {
        Input.Feed(new InputSnapshot { Pointer = pointer, Text = text });
        Wait(2 * FrameTime);
    }

    public void Picture(string name) => stage.TakePicture(name);

    /// <summary>A hand looks at a button first, all the more when it has just pressed another in the same place.</summary>
    private void LookAndPress(Transform target)
    {
        while (target.Object.GetComponent<Pressable>() is { Press: not PressKind.Chooses } button
            && (GameEngine.Time.UnscaledNow - button.AppearedAt < Glance
                || (GameEngine.Clock.RealTime - pressedAt < Look && Vector2.Distance(pointer, ScreenPointOf(target)) < Screen.Height / 10f)))
        {
            stage.Frame();
        }
        PressAt(ScreenPointOf(target));
    }

    private static Transform? Find(string nameOrWords)
    {
        if (SceneObject.Find(nameOrWords) is { } named)
        {
            return named.Transform;
        }
        foreach (var text in SceneObject.FindAll<TextRenderer>())
        {
            if (text.Text == nameOrWords)
            {
                return text.Object.GetComponentInParent<BoxCollider>()?.Transform ?? text.Transform;
            }
        }
        return null;
    }

    // What hangs on a camera's layer is seen through the last camera that draws it.
    private static Vector2 ScreenPointOf(Transform target)
    {
        var camera = SceneObject.FindAll<Camera>()
            .Where(item => item.Enabled && item.Target == null && (item.LayerMask & (1 << target.Object.Layer)) != 0)
            .MaxBy(item => item.Depth) ?? throw new ScenarioException("There is no camera to press through");
        var middle = target.Object.GetComponent<BoxCollider>() is { } collider ? target.ToWorld(collider.Center) : target.Position;
        var point = camera.WorldToScreen(middle);
        return new Vector2(point.X, point.Y);
    }
}
