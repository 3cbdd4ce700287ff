using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Something that the operators switch on and off.</summary>
public sealed class RemoteSwitch(string key, bool builtIn, string meaning) : RemoteValue(key, builtIn ? 1L : 0L, meaning)
{
    /// <summary>Whether numbers above 1 switch it on too.</summary>
    public bool TakesLargerNumbers { get; init; }

    public bool IsOn => Read(Text) ?? builtIn;

    public override string Expected => "true or false";

    public override string BuiltInText => builtIn ? "true" : "false";

    protected override bool IsRight(string text) => Read(text) != null;

    private bool? Read(string text) =>
        SwitchText.Read(text) ?? (TakesLargerNumbers && new NumberLimits(1, int.MaxValue).Read<int>(text) != null ? true : null);
}
