namespace ZLT.Rater.Controller;

/// <summary>How a value of the game is compared with the one that operators have set.</summary>
public enum ConditionOperator
{
    Equal,
    NotEqual,
    LessThan,
    LEqualThan,
    GreaterThan,
    GEqualThan,
}

/// <summary>Something that must be true of the game before it asks for a rating; yes and no count as 1 and 0.</summary>
public sealed record Condition(Func<int> GameValue, ConditionOperator ComparisonOperator)
{
    /// <summary>Without a value to compare with nothing is satisfied.</summary>
    public bool IsSatisfied(int? target) => target != null && ComparisonOperator switch
    {
        ConditionOperator.Equal => GameValue() == target,
        ConditionOperator.NotEqual => GameValue() != target,
        ConditionOperator.LessThan => GameValue() < target,
        ConditionOperator.LEqualThan => GameValue() <= target,
        ConditionOperator.GreaterThan => GameValue() > target,
        _ => GameValue() >= target,
    };
}
