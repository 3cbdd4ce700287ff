using System.Text;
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

    /// <summary>Whether a text that is too long loses its beginning, as where somebody types.</summary>
    public bool showsEnd;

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
            var width = GetWidth(letter);
            isMissing |= width <= 0;
            sum += width;
            if (sum > fitInWidth)
            {
                shown = showsEnd ? Ellipsis + GetEnd() : fullText[..beforeLast] + Ellipsis;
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

    private string GetEnd()
    {
        var excess = (Ellipsis + fullText).EnumerateRunes().Sum(GetWidth) - fitInWidth;
        var start = 0;
        foreach (var letter in fullText.EnumerateRunes().TakeWhile(_ => excess > 0))
        {
            excess -= GetWidth(letter);
            start += letter.Utf16SequenceLength;
        }
        return fullText[start..];
    }

    private float GetWidth(Rune letter) => Transform.LocalScale.X * GameEngine.Options.Text.Advance(letter, display.Style) * AdvanceScale;

    private void Retry()
    {
        Log.Info($"Retrying {fullText}");
        retries++;
        retryDelay *= 2;
        Fit();
    }
}
