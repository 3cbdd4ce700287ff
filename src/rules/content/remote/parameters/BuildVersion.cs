/*
 * Turns a dotted version text into three numbers and back, padding the build to four digits.
 */
namespace VortaRun.Rules;

/// <summary>The version of a build, such as 1.2.0034.</summary>
public readonly record struct BuildVersion(int majorVersion, int minorVersion, int build)
{
    public BuildVersion(string text)
        : this(0, 0, 0)
    {
        // Fewer than three numbers throw IndexOutOfRangeException, which BuildInfo catches.
        var parts = Helper.ParseStringToIntArray(text, '.');
        (majorVersion, minorVersion, build) = (parts[0], parts[1], parts[2]);
    }

    public BuildVersion IncrementBuild() => this with { build = build + 1 };

    public override string ToString() => $"{majorVersion}.{minorVersion}.{build:0000}";
}
