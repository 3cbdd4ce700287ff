namespace VortaRun.Rules;

/// <summary>One race against a boss, with what the boss says around it.</summary>
public sealed class BossRaceData : RaceData
{
    public bool beaten;
    public string picIdOverride = "";
    public int id;
    public string winTextId = "";
    public string loseTextId = "";
    public string entryTextId = "";

    public override RaceVariant Variant => RaceVariant.Boss;
}
