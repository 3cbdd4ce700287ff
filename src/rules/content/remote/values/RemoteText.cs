namespace VortaRun.Rules;

/// <summary>A text that the operators set.</summary>
public sealed class RemoteText(string key, string builtIn, string meaning, string expected = "a text") : RemoteValue(key, builtIn, meaning)
{
    public override string Expected => expected;

    protected override bool IsRight(string text) => true;
}
