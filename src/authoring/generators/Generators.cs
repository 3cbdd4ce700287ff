namespace VortaRun.Authoring.Generators;

/// <summary>Writes the large content sheets from their hand-written inputs.</summary>
public static class Generators
{
    /// <summary>Rewrites every generated sheet below a content folder.</summary>
    public static void Run(string contentFolder)
    {
        var inputs = new Inputs(Path.Combine(contentFolder, "inputs"));
        var catalogue = new Catalogue(inputs);
        IEnumerable<Sheet> sheets =
        [
            .. CarSheets.Make(inputs, catalogue),
            .. new CareerSheets(inputs, catalogue).Make(),
            .. new EventSheets(inputs, catalogue).Make(),
        ];

        foreach (var sheet in sheets)
        {
            sheet.Save(Path.Combine(contentFolder, "sheets"));
        }
    }
}
