namespace VortaRun.Authoring.Checks;

/// <summary>One thing that is wrong in the content, and where it stands; a line of 0 means the whole sheet.</summary>
internal sealed record ContentProblem(string Sheet, int Line, string Column, string Text)
{
    public override string ToString()
    {
        var place = Line > 0 ? $"{Sheet}({Line})" : Sheet;
        return Column.Length > 0 ? $"{place}: {Column}: {Text}" : $"{place}: {Text}";
    }
}
