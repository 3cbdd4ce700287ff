namespace VortaRun.Game.Content;

/// <summary>A comparison with a number from the content; an ignored one always holds.</summary>
public enum BoolOpType
{
    Ignored = 0,
    Equal = 1,
    NotEqual = 2,
    Greater = 3,
    GreaterEqual = 4,
    Lesser = 5,
    LesserEqual = 6,
}
