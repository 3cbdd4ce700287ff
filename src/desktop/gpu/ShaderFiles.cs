using System.Text.RegularExpressions;

namespace VortaRun.Desktop;

/// <summary>The shader texts that are built into this program, with their shared parts put in.</summary>
internal static partial class ShaderFiles
{
    /// <param name="feature">A name that the text asks for with "#ifdef", or none.</param>
    public static string Read(string file, string feature = "")
    {
        string text = Include().Replace(ReadPart(file), match => Read(match.Groups[1].Value));
        return feature == "" ? text : text.Replace("#version 330", $"#version 330\n#define {feature}");
    }

    private static string ReadPart(string file)
    {
        using var stream = typeof(ShaderFiles).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader {file}");
        return new StreamReader(stream).ReadToEnd();
    }

    [GeneratedRegex("#include \"(.+)\"")]
    private static partial Regex Include();
}
