namespace VortaRun.Engine;

/// <summary>A line of text that the player is typing.</summary>
public sealed class TypedLine
{
    internal TypedLine(string text) => Text = text;

    public string Text { get; set; }

    /// <summary>The player has typed a letter or taken one back, even where there was none.</summary>
    public bool IsTouched { get; private set; }

    /// <summary>Whether the keyboard still types into this line.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>The player has confirmed the line; it closes by itself one frame later.</summary>
    public bool IsDone { get; private set; }

    public bool IsCancelled { get; private set; }

    public void Close() => IsActive = false;

    internal void Type(string characters, bool isConfirmed, bool isCancelled)
    {
        if (IsDone)
        {
            Close();
            return;
        }
        foreach (var character in characters)
        {
            if (character == '\b')
            {
                IsTouched = true;
                StepBack();
            }
            else if (!char.IsControl(character))
            {
                IsTouched = true;
                Text += character;
            }
        }
        IsDone = isConfirmed;
        if (isCancelled)
        {
            IsCancelled = true;
            Close();
        }
    }

    private void StepBack()
    {
        var isPair = Text.Length > 1 && char.IsSurrogatePair(Text[^2], Text[^1]);
        Text = Text[..Math.Max(0, Text.Length - (isPair ? 2 : 1))];
    }
}
