namespace VortaRun.Rules;

/// <summary>One line of the player's stock of sub parts.</summary>
public sealed class SubPartWithQuantity
{
    public SubPart subPart = new();
    public int quantity;
}
