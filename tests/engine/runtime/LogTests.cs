/*
 * Checks that a log line is tagged with its file name up to the first dot, unless the text brings
 * its own tag in brackets.
 */
namespace VortaRun.Engine.Tests.Kernel;

public sealed class LogTests : EngineFixture
{
    [Theory]
    [InlineData("Saving", "/src/Menu.Back.cs", "[Menu] Saving")]
    [InlineData("Saving", @"C:\src\Menu.cs", "[Menu] Saving")]
    [InlineData("[Car/1] Saving", "/src/Menu.cs", "[Car/1] Saving")]
    public void Lines_name_the_file_they_come_from_unless_they_bring_a_tag(string text, string file, string line)
    {
        Log.Info(text, file);
        Assert.Equal(line, LogLines[^1].Text);
    }
}
