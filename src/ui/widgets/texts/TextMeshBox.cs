using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Shows a name from outside the game and cuts it to its room; letters that no font has yet are waited for.</summary>
public sealed class TextMeshBox : Component
{
    private const float AdvanceScale = 0.1f;
    private const string Ellipsis = "...";

    public required Label display;

    /// <summary>The room for the text, in tenths of the letters' advances.</summary>
    public float fitInWidth = 10;

    public int maxRetries = 3;
    public float minRetryDelay = 0.5f;

    private string fullText = "";
    private int retries;
    private float retryDelay;

    public void SetText(string text)
    {
        fullText = text;
        retries = 0;
        retryDelay = minRetryDelay;
        CancelInvoke(Retry);
        Fit();
    }

    private void Fit()
    {
        var sum = 0f;
        var isMissing = false;
        var shown = fullText;
        // The letter that is too much and the one before it give way.
        var (last, beforeLast) = (0, 0);
        foreach (var letter in fullText.EnumerateRunes())
        {
            var advance = GameEngine.Options.Text.Advance(letter, display.Style);
            isMissing |= advance <= 0;
            sum += Transform.LocalScale.X * advance * AdvanceScale;
            if (sum > fitInWidth)
            {
                shown = fullText[..beforeLast] + Ellipsis;
                break;
            }
            (beforeLast, last) = (last, last + letter.Utf16SequenceLength);
        }
        display.Text = shown;
        if (isMissing && retries < maxRetries)
        {
            Invoke(Retry, retryDelay);
        }
    }

    private void Retry()
    {
        Log.Info($"Retrying {fullText}");
        retries++;
        retryDelay *= 2;
        Fit();
    }
}
