using System.Text.RegularExpressions;

namespace VortaRun.Desktop;

/// <summary>The shader texts that are built into this program, with their shared parts put in.</summary>
internal static partial class ShaderFiles
{
    public static string Read(string file) => Include().Replace(ReadPart(file), match => Read(match.Groups[1].Value));

    private static string ReadPart(string file)
    {
        using var stream = typeof(ShaderFiles).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader {file}");
        return new StreamReader(stream).ReadToEnd();
    }

    [GeneratedRegex("#include \"(.+)\"")]
    private static partial Regex Include();
}
