using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>One thing that is wrong in a sheet or in another file, and where it stands; a line of 0 means all of it.</summary>
internal sealed record ContentProblem(string Sheet, int Line, string Column, string Text)
{
    /// <summary>Whether the content can be published as it is, though that may not be what was meant.</summary>
    public bool IsWarning { get; init; }

    /// <summary>The form in which builds and editors know errors.</summary>
    public override string ToString()
    {
        var file = Path.HasExtension(Sheet) ? Sheet : Sheet + TSVManager.TSVFileExtension;
        var place = (Sheet == file || Sheet.Contains('/') ? file : $"sheets/{file}") + (Line > 0 ? $"({Line})" : "");
        var kind = IsWarning ? "warning" : "error";
        return Column.Length > 0 ? $"{place}: {kind}: {Column}: {Text}" : $"{place}: {kind}: {Text}";
    }
}

/// <summary>Content that cannot be read any further.</summary>
internal sealed class ContentException(ContentProblem problem) : Exception(problem.ToString())
{
    public ContentProblem Problem => problem;
}
