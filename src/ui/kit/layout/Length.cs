namespace VortaRun.UI;

/// <summary>How wide or high a box wants to be.</summary>
public readonly record struct Length
{
    private Length(LengthRule rule, float value)
    {
        Rule = rule;
        Value = value;
    }

    /// <summary>As large as what is in it.</summary>
    public static readonly Length Hug = new(LengthRule.Hug, 0);

    /// <summary>All the room that is left.</summary>
    public static readonly Length Fill = new(LengthRule.Fill, 1);

    public LengthRule Rule { get; }

    /// <summary>The units of a fixed length, or the share of the room that is left.</summary>
    public float Value { get; }

    public static implicit operator Length(float units) => new(LengthRule.Fixed, units);

    /// <summary>A share of the room that is left, beside other boxes that fill.</summary>
    public static Length Share(float share) => new(LengthRule.Fill, share);

    public float Resolve(float content, float room) => Rule switch
    {
        LengthRule.Fixed => Value,
        LengthRule.Fill => room,
        _ => content,
    };
}

/// <summary>The kinds of <see cref="Length"/>.</summary>
public enum LengthRule
{
    Hug,
    Fixed,
    Fill,
}
