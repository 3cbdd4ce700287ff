/*
 * Checks that HandChanges overwrites generated cells with the values in by_hand.tsv. Each case
 * writes that file, builds a two-row cars sheet in memory, applies the changes and reads the cells
 * back, or expects a ContentException when no row or column fits.
 */
using VortaRun.Authoring.Checks;
using VortaRun.Authoring.Generators;

namespace VortaRun.Authoring.Tests;

public sealed class HandChangesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-inputs-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("id=2", "price", "1 10\n2 99")]
    [InlineData("tier=1", "price", "1 99\n2 99")]
    [InlineData("tier=1 id=1", "price", "1 99\n2 20")]
    [InlineData("id=3", "price", null)]
    [InlineData("id=1", "cost", null)]
    public void A_value_of_ones_own_takes_the_place_of_the_generated_one(string row, string column, string? expected)
    {
        File.WriteAllText(Path.Combine(folder, "tiers.tsv"), "tier");
        File.WriteAllText(Path.Combine(folder, "cars.tsv"), "id");
        // Several conditions in the row cell must hold together: tier=1 hits both cars, tier=1
        // id=1 just the first. The boss line must not leak into cars, or the first case would show
        // price 5 instead of 10 for id 1.
        File.WriteAllText(Path.Combine(folder, "by_hand.tsv"), $"sheet\trow\tcolumn\tvalue\ncars\t{row}\t{column}\t99\nboss\tid=1\tprice\t5");
        var sheet = new Sheet("cars", "id", "tier", "price");
        sheet.Add(1, 1, 10);
        sheet.Add(2, 1, 20);

        var changes = new HandChanges(new Generators.Inputs(folder));
        if (expected == null)
        {
            Assert.Contains(row, Assert.Throws<ContentException>(() => changes.Apply(sheet)).Message);
            return;
        }
        changes.Apply(sheet);
        Assert.Equal(expected, string.Join('\n', new[] { 3, 4 }.Select(line => $"{sheet.Cell(line, "id")} {sheet.Cell(line, "price")}")));
    }
}
