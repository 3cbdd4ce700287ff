using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One attempt to fetch a JSON document within a time limit.</summary>
internal sealed class DocumentDownload<T>(string? address, float timeout)
    where T : class
{
    /// <summary>The document; none when the attempt failed.</summary>
    public T? Document { get; private set; }

    /// <summary>The text of the document as it arrived.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Why there is no document.</summary>
    public string Error { get; private set; } = "No url";

    public IEnumerator Run()
    {
        if (string.IsNullOrEmpty(address))
        {
            yield break;
        }

        using WebRequest request = GameEngine.Web.Get(address);
        yield return LimitedWait.Until(() => request.IsDone, timeout);
        if (!request.IsDone)
        {
            Error = "Timed out";
        }
        else if (request.Error != null)
        {
            Error = request.Error;
        }
        else
        {
            Parse(request.Text);
        }
    }

    private void Parse(string text)
    {
        try
        {
            Text = text;
            Document = PublishedDocument.Read<T>(text, (member, problem) => Log.Warning($"{address}: {member}: {problem}"));
        }
        catch (Exception error)
        {
            // Whatever a server sends, the game goes on without it.
            Error = $"Cant parse: {error.Message}\n({text})";
        }
    }
}
