using VortaRun.Authoring.Checks;

namespace VortaRun.Authoring.Generators;

/// <summary>Single cells that somebody wants otherwise than they are worked out: a price, a reward, a time.</summary>
public sealed class HandChanges(Inputs inputs)
{
    private const string Table = "by_hand";

    private readonly IReadOnlyList<InputRow> changes = inputs.Read(Table);

    /// <summary>Puts the wanted values into a sheet; a row is named by one or more of its cells, such as "tier=2 order=5".</summary>
    public void Apply(Sheet sheet)
    {
        foreach (var change in changes.Where(change => change["sheet"] == sheet.Name))
        {
            var row = change["row"].Split(' ').Select(cell => cell.Split('=', 2)).Select(pair => (pair[0], pair[^1])).ToArray();
            if (!sheet.TrySet(row, change["column"], change["value"]))
            {
                throw new ContentException(Refuse(change, $"sheet {sheet.Name} has no '{change["column"]}' where {change["row"]}"));
            }
        }
    }

    /// <summary>The changes that are for none of the sheets.</summary>
    internal IEnumerable<ContentProblem> FindStrays(IReadOnlyCollection<string> sheets) =>
        from change in changes
        where !sheets.Contains(change["sheet"])
        select Refuse(change, $"'{change["sheet"]}' is no sheet that is worked out; there are {string.Join(", ", sheets)}");

    private static ContentProblem Refuse(InputRow change, string problem) => new($"inputs/{Table}", change.Line, "", problem);
}
