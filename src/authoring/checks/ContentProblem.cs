using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>One thing that is wrong in a sheet or in another file, and where it stands; a line of 0 means all of it.</summary>
internal sealed record ContentProblem(string Sheet, int Line, string Column, string Text)
{
    /// <summary>The form in which builds and editors know errors.</summary>
    public override string ToString()
    {
        var file = Path.HasExtension(Sheet) ? Sheet : Sheet + TSVManager.TSVFileExtension;
        var place = Line > 0 ? $"{file}({Line})" : file;
        return Column.Length > 0 ? $"{place}: error: {Column}: {Text}" : $"{place}: error: {Text}";
    }
}
