namespace VortaRun.Rules;

/// <summary>An opponent as content can describe one: a car, its strength and a name.</summary>
public sealed class OpponentData
{
    public int baseEngineMultPercent = 100;
    public int rating;
    public string name = "";
    public CarDescriptor? carDesc;
}
