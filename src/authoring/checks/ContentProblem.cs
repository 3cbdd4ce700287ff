namespace VortaRun.Authoring.Checks;

/// <summary>One thing that is wrong in the content, and where it stands; a line of 0 means the whole sheet.</summary>
internal sealed record ContentProblem(string Sheet, int Line, string Column, string Text)
{
    /// <summary>The form in which builds and editors know errors.</summary>
    public override string ToString()
    {
        var place = Line > 0 ? $"{Sheet}.tsv({Line})" : $"{Sheet}.tsv";
        return Column.Length > 0 ? $"{place}: error: {Column}: {Text}" : $"{place}: error: {Text}";
    }
}
