/*
 * Checks that stored items under old ids are merged on loading and that a list of items is removed
 * as a whole or left alone.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class InventoryTests : PlayerFixture
{
    /// <summary>
    /// The old form has an extra number after "sp" and may be in upper case; both entries end as
    /// sp_3_5 with 4 + 3 = 7.
    /// </summary>
    [Theory]
    [InlineData("sp_1_3_5", "sp_2_3_5")]
    [InlineData("sp_1_3_5", "sp_3_5")]
    [InlineData("sp_3_5", "SP_1_3_5")]
    public void Old_part_ids_are_renamed_and_added_up(string first, string second)
    {
        string Saved(string id, int quantity) => $$"""
            "{{id}}":{"i":"{{id}}","q":{{quantity}}}
            """;
        Inventory inventory = Inventory.FromJson("{\"items\":{" + Saved(first, 4) + "," + Saved(second, 3) + "}}")!;
        Assert.Equal("""{"items":{"sp_3_5":{"i":"sp_3_5","q":7}}}""", inventory.ToJson());
    }

    [Fact]
    public void Items_are_taken_together_or_not_at_all()
    {
        PlayerData.AddItems([new("a", 1), new("b", 2)]);
        Assert.False(PlayerData.TryRemoveItems([new("a", 1), new("b", 3)]));
        // An item never held is missing even when none of it is asked for.
        Assert.False(PlayerData.HasItem("c", 0));
        Assert.True(PlayerData.TryRemoveItems([new("a", 1), new("b", 1)]));
        Assert.Equal("b", Assert.Single(PlayerData.GetAllItems()).id);

        // The entries are checked one by one, so b passes twice with 1 held; the second removal is
        // then logged as an error.
        Assert.True(PlayerData.TryRemoveItems([new("b", 1), new("b", 1)]));
        Assert.True(HasLogged(LogLevel.Error, "b x 1"));
        Assert.Empty(PlayerData.GetAllItems());
    }
}
