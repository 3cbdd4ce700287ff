using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A line of text that the player types into; without an open keyboard it costs nothing.</summary>
public sealed class OnScreenKeyboardField : Component
{
    public string text = "";

    /// <summary>The most letters that the line takes; without a limit 0.</summary>
    public int maxLength;

    /// <summary>Whether the text is a suggestion, which the first letter replaces and the first step back takes away.</summary>
    public bool isSuggestion;

    public required TextMeshBox display;

    /// <summary>Stands behind the text while somebody types.</summary>
    public SceneObject? caret;

    private readonly List<Action> onDoneCallback = [];
    private TypedLine? tsk;

    public bool IsTyping => tsk != null;

    /// <summary>Keys have led the player on to another button.</summary>
    public bool IsLeft => KeyFocus.HasLeft(Object);

    /// <summary>Builds a field as a lit row with a pen at its end.</summary>
    public static Pressable Build(float width, int maxLength, TextStyle style, out OnScreenKeyboardField field)
    {
        const float Height = 68;
        const float Sides = 24;
        var label = Ui.Text("", style);
        var caret = Ui.Block(Palette.Act, 3, style.Size).Hidden();
        var row = Ui.Row(4, label, caret).Padded((Sides, 0)).At(Anchor.Left);
        var area = Ui.Pressable(Ui.Round(8, Color.White.WithAlpha(0.09f)), row).Sized(width, Height);
        field = area.Object.AddComponent(new OnScreenKeyboardField
        {
            maxLength = maxLength,
            caret = caret.Object,
            display = label.Object.AddComponent(new TextMeshBox { display = label, fitInWidth = (width - (3 * Sides)) / 10 }),
        });
        return area;
    }

    public void SetText(string text)
    {
        this.text = text;
        display.SetText(text);
        if (tsk != null && !isSuggestion)
        {
            tsk.Text = text;
        }
    }

    /// <summary>Lets the keyboard type into the line, or ends that; what was typed stays.</summary>
    public void ToggleKeyboard(bool active)
    {
        Log.Info($"TSK is: {tsk?.Text}");
        display.showsEnd = active;
        if (active)
        {
            tsk = Input.OpenLine(isSuggestion ? "" : text);
            TrimInputAndDisplay();
        }
        else
        {
            tsk?.Close();
            tsk = null;
        }
        display.SetText(text);
        Enabled = active;
        caret?.SetActive(active);
    }

    public void TrimInputAndDisplay()
    {
        if (tsk == null || (isSuggestion && !tsk.IsTouched))
        {
            return;
        }
        isSuggestion = false;
        if (maxLength > 0 && tsk.Text.Length > maxLength)
        {
            tsk.Text = CutTo(tsk.Text, maxLength);
        }
        if (tsk.Text != text)
        {
            SetText(tsk.Text);
        }
    }

    public void InputDone() => onDoneCallback.ForEach(static callback => callback());

    public void AddDoneCallback(Action callback) => onDoneCallback.Add(callback);

    public void RemoveDoneCallback(Action callback) => onDoneCallback.Remove(callback);

    protected override void OnStarted() => Enabled = tsk != null;

    protected override void OnDisabled()
    {
        if (!Object.IsActiveInHierarchy && tsk != null)
        {
            ToggleKeyboard(false);
        }
    }

    // Another scene needs the keys.
    protected override void OnDestroyed() => tsk?.Close();

    protected override void OnFrame()
    {
        if (tsk == null)
        {
            return;
        }
        TrimInputAndDisplay();
        if (tsk.IsDone)
        {
            InputDone();
        }
        // Whoever heard of the end may have closed the field.
        if (tsk is { IsActive: false } or { IsCancelled: true } || (IsLeft && tsk != null))
        {
            ToggleKeyboard(false);
        }
    }

    // Half of a pair is no letter.
    private static string CutTo(string text, int length) => text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
}
