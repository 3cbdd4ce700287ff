namespace VortaRun.Rules;

/// <summary>A place for a sub part in one kind of upgrade of one car.</summary>
public sealed class SubPartSocket
{
    /// <summary>The level of the upgrade that must be owned before the socket takes a part.</summary>
    public int requiredLevel;

    public SubPartType partType;
    public SubPart[] matchingSubParts = [];
}
