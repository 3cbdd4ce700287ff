namespace VortaRun.Rules;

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

/// <summary>Makes comparisons that the content asks for.</summary>
public static class BoolOps
{
    public static bool Holds(this BoolOpType op, int left, int right) => op switch
    {
        BoolOpType.Equal => left == right,
        BoolOpType.NotEqual => left != right,
        BoolOpType.Greater => left > right,
        BoolOpType.GreaterEqual => left >= right,
        BoolOpType.Lesser => left < right,
        BoolOpType.LesserEqual => left <= right,
        _ => true,
    };
}
