using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Rules.Tests;

/// <summary>What is given and what is taken for it lie in different places; whenever the program is killed, the player has both sides or neither.</summary>
public sealed class BothSidesTests : CareerFixture
{
    private static readonly Dictionary<string, Action> Changes = new()
    {
        ["a full tank for gold"] = () =>
        {
            PlayerData.TrySpendingCurrency(CurrencyType.Premium, 1);
            PlayerData.RefillFuel();
        },
        ["gold from the offerwall"] = () => Hosted.StandIns.Offerwall.Earned.Fire(new OfferwallBalance("gold", 25)),
    };

    public static TheoryData<string> Names => [.. Changes.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_kill_leaves_both_sides_or_neither(string name)
    {
        _ = TapjoyManager.Instance;
        PlayerData.AddCurrency(CurrencyType.Premium, 100, refresh: false);
        PlayerData.TrySpendingFuel(5, refresh: false);
        Seconds(3);
        HashSet<string> found = [ReadDisk()];
        Changes[name]();
        for (var frame = 0; frame < 130; frame++)
        {
            Frames(1);
            found.Add(ReadDisk());
        }
        Assert.Equal(2, found.Count);
        Assert.Equal(2, found.Select(state => state.Split('|')[0]).Distinct().Count());
        Assert.Equal(2, found.Select(state => state.Split('|')[1]).Distinct().Count());
    }

    /// <summary>What the next start would find: blocks of the saved game, and values of the device.</summary>
    private string ReadDisk()
    {
        var stored = new Preferences(Folders.Data);
        var blocks = JsonMapper.ToObject<Dictionary<string, string>>(stored.GetText("Main"))!;
        var gold = blocks["player"].Split('.')[2];
        var device = string.Join(' ', new[] { "NEW_LOCAL_FUEL_VAL", "TapjoyBalance" }.Select(key => stored.GetInt(key)));
        return $"{gold} {blocks.GetValueOrDefault("PlayerCars")}|{device}";
    }
}
