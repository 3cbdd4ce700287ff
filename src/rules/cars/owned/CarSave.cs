using System.Text.RegularExpressions;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>An owned car as its block of the saved game holds it; the order of the fields is the order in the text.</summary>
public sealed partial class CarSave
{
    [JsonAlias("v")]
    public int version;

    public string? id;

    [JsonAlias("cc")]
    public int currentColor;

    [JsonAlias("dc")]
    public int currentDecalColor;

    [JsonAlias("nc")]
    public int currentNeonColor;

    [JsonAlias("nb")]
    public bool neonsBought;

    [JsonAlias("cd")]
    public string? currentDecal;

    [JsonAlias("od")]
    public List<string> ownedDecals = [];

    [JsonAlias("cpg")]
    public string? currentPartGroup;

    [JsonAlias("opg")]
    public List<string> ownedPartGroups = [];

    [JsonAlias("dt")]
    public long? deliveryTicks;

    [JsonAlias("bt")]
    public string? bestTimes;

    [JsonAlias("u")]
    public List<Upgrade> upgrades = [];

    /// <summary>The kinds of upgrade whose additional socket was bought.</summary>
    [JsonAlias("xs")]
    [JsonIgnore(JsonIgnoreWhen.Serializing)]
    public List<int>? extraSockets;

    /// <summary>Cars without additional sockets don't mention them.</summary>
    public string ToJson()
    {
        var text = JsonMapper.ToJson(this);
        return extraSockets is { Count: > 0 } ? $"{text[..^1]},\"xs\":{JsonMapper.ToJson(extraSockets)}}}" : text;
    }

    public static CarSave? FromJson(string text) => JsonMapper.ToObject<CarSave>(text);

    /// <summary>A car's text without what arrives, and is fitted, by itself.</summary>
    internal static string GetPlayedPart(string text) => Deliveries().Replace(text, "");

    [GeneratedRegex("""
        "(dt|us)":[^,}]*
        """)]
    private static partial Regex Deliveries();

    /// <summary>One kind of upgrade of the car.</summary>
    public sealed class Upgrade
    {
        [JsonAlias("t")]
        public int type;

        [JsonAlias("us")]
        public int usedLevel;

        [JsonAlias("unl")]
        public int unlockedLevel;

        /// <summary>The end of a running delivery; 0 for none.</summary>
        [JsonAlias("dt")]
        public long deliveryTicks;

        /// <summary>The rarity in each socket.</summary>
        [JsonAlias("sp")]
        public SubPartRarity[] subPartRarities = [];
    }
}
