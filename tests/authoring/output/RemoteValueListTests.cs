/*
 * Guards the content README against falling behind the code: renewing its list of remote values
 * must leave the page unchanged.
 */
namespace VortaRun.Authoring.Tests.Output;

public sealed class RemoteValueListTests
{
    /// <summary>The command "values" writes the list anew.</summary>
    [Fact]
    public void The_operators_page_lists_what_the_game_reads()
    {
        var page = File.ReadAllText(Path.Combine(ProjectContent.Folder, "README.md"));
        Assert.Equal(RemoteValueList.Renew(page), page);
    }
}
