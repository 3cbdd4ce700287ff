using System.Text;

namespace VortaRun.Desktop;

/// <summary>The shader texts that are built into this program, with their shared parts put in.</summary>
internal static class ShaderFiles
{
    private const string Include = "#include \"";

    /// <param name="feature">A name that the text asks for with "#ifdef", or none.</param>
    public static string Read(string file, string feature = "")
    {
        var text = new StringBuilder();
        Append(text, file);
        return feature == "" ? text.ToString() : text.Replace("#version 330", $"#version 330\n#define {feature}").ToString();
    }

    private static void Append(StringBuilder text, string file)
    {
        using var stream = typeof(ShaderFiles).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader {file}");
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith(Include, StringComparison.Ordinal))
            {
                Append(text, line[Include.Length..^1]);
            }
            else
            {
                text.Append(line).Append('\n');
            }
        }
    }
}
