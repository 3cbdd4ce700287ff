namespace VortaRun.Authoring.Generators;

/// <summary>Single cells that somebody wants otherwise than they are worked out: a price, a reward, a time.</summary>
public sealed class HandChanges(Inputs inputs)
{
    private const string Table = "by_hand";

    /// <summary>Puts the wanted values into a sheet; a row is named by one or more of its cells, such as "tier=2 order=5".</summary>
    public void Apply(Sheet sheet)
    {
        foreach (var change in inputs.Read(Table).Where(change => change["sheet"] == sheet.Name))
        {
            var row = change["row"].Split(' ').Select(cell => cell.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[^1]);
            if (!sheet.TrySet(row, change["column"], change["value"]))
            {
                throw new InvalidDataException($"Input {Table}: sheet {sheet.Name} has no '{change["column"]}' where {change["row"]}.");
            }
        }
    }
}
