/*
 * Guards the binary format of published content packages. For each record type an empty instance
 * is written, and the leading bytes, which serve as the mark of the format, are compared with the
 * fixed ones that existing games expect.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public sealed class ContentRecordsTests
{
    /// <summary>
    /// Counted in bytes; each gives two hexadecimal digits, so the marks above have 16.
    /// </summary>
    private const int MarkSize = 8;

    [Theory]
    [InlineData(typeof(GameData), "298882BD86B99A50")]
    [InlineData(typeof(ContentTexts), "CC4E5A1EC71CAE5B")]
    [InlineData(typeof(PopupIAP), "E735BEFD070025C3")]
    [InlineData(typeof(GameEventHolder), "DAA10BCD529D8B01")]
    [InlineData(typeof(PackageManifest), "AA785BA833C1E0F5")]
    public void What_is_published_reaches_the_games_that_people_already_have(Type format, string mark)
    {
        // An instance without data is enough, because the mark depends on the kept fields and not
        // on their values.
        var found = Convert.ToHexString(ContentRecords.Types.Write(Activator.CreateInstance(format)!)[..MarkSize]);
        Assert.True(found == mark, $"""
            The format of {format.Name} has changed: its mark was {mark} and is {found}.
            Games that people already have refuse packages with another mark than their own. From the next publication on they
            get no new cars, prices or texts and no live events, until their players install a new program.
            Leave the names, types and order of the kept fields as they were, and mark what only the running game needs as not serialized.
            """);
    }
}
