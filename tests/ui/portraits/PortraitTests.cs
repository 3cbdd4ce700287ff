/*
 * Checks that portraits found by id and portraits made up from a number are well-formed, distinct
 * pictures, and that the names which DrawnNames offers to content agree with Portraits.Ids.
 */
using System.Xml.Linq;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public class PortraitTests
{
    [Fact]
    public void Everybody_has_a_face_of_their_own()
    {
        // The forty numbers 0 to 39 join the drawn portraits in one array, so the distinct count
        // also catches a made-up face that equals a drawn one.
        string[] faces = [.. Portraits.Ids.Select(id => Portraits.Find(id)!), .. Enumerable.Range(0, 40).Select(Portraits.MakeUp)];

        Assert.All(faces, face => XDocument.Parse(face));
        Assert.Equal(faces.Length, faces.Distinct().Count());
        // The same number has to give the same face on a second call.
        Assert.Equal(Portraits.MakeUp(7), Portraits.MakeUp(7));
        Assert.Null(Portraits.Find("nobody"));
    }

    [Theory]
    [InlineData("agent")]
    [InlineData("mechanic")]
    [InlineData("seller")]
    [InlineData("delivery_boy")]
    [InlineData("avatar_player")]
    [InlineData("rivalrace_5_end")]
    [InlineData("boss_5_vegas")]
    [InlineData("suspect_14")]
    public void Pictures_that_the_game_names_exist(string id) => Assert.NotNull(Portraits.Find(id));

    /// <summary>The content check knows them by their names alone.</summary>
    [Fact]
    public void The_bosses_that_content_can_name_are_those_that_have_a_face() =>
        Assert.Equal(DrawnNames.Bosses, Portraits.Ids.Where(id => id.StartsWith("boss_", StringComparison.Ordinal)));

    /// <summary>
    /// Compares the count alone, whereas the bosses must also match in name and order.
    /// </summary>
    [Fact]
    public void Content_can_name_as_many_suspects_as_have_a_face() =>
        Assert.Equal(DrawnNames.SuspectCount, Portraits.Ids.Count(id => id.StartsWith("suspect_", StringComparison.Ordinal)));
}
