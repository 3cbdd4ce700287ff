using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Makes the texts that ship with the build loadable under their file's name.</summary>
public static class BuildTexts
{
    private static readonly string[] Endings = [".txt", ".json"];

    public static void Register(string folder) => GameEngine.Resources.AddSource(path =>
        Endings.Select(ending => Path.Combine(folder, path + ending)).FirstOrDefault(File.Exists) is { } file
            ? () => File.ReadAllText(file)
            : null);
}
