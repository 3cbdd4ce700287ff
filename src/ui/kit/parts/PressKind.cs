namespace VortaRun.UI;

/// <summary>What a press on a part does.</summary>
public enum PressKind
{
    /// <summary>Chooses or turns something; the next press sets it right.</summary>
    Chooses,

    /// <summary>Asks nothing, so whoever keeps pressing gets on.</summary>
    LeadsOn,

    /// <summary>Buys, agrees or answers.</summary>
    Binds,

    /// <summary>Costs real money, or earns it for somebody: that is pointed at, never run into with a key.</summary>
    Pays,
}
