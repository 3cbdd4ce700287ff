namespace VortaRun.Rules;

/// <summary>A whole number that the operators set within its limits.</summary>
public sealed class RemoteNumber(string key, int builtIn, NumberLimits limits, string meaning) : RemoteValue(key, (long)builtIn, meaning)
{
    public int Value => limits.Read<int>(Text) ?? builtIn;

    public override string Expected => $"a whole number from {limits}";

    protected override bool IsRight(string text) => limits.Read<int>(text) != null;
}
