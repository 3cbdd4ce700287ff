namespace VortaRun.Authoring.Generators;

/// <summary>Writes the large content sheets from their hand-written inputs.</summary>
public static class Generators
{
    /// <summary>Rewrites every generated sheet below a content folder.</summary>
    public static void Run(string contentFolder)
    {
        var inputs = new Inputs(Path.Combine(contentFolder, "inputs"));
        var sheets = Path.Combine(contentFolder, "sheets");

        foreach (var sheet in CarSheets.Make(inputs))
        {
            sheet.Save(sheets);
        }
    }
}
