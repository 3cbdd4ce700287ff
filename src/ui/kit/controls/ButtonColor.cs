namespace VortaRun.UI;

/// <summary>The colours of buttons; each has one meaning.</summary>
public enum ButtonColor
{
    /// <summary>To decline, or one of several ways.</summary>
    Grey,

    /// <summary>Understood, nothing to choose.</summary>
    Green,

    /// <summary>The one thing to do: it leans forward.</summary>
    Orange,

    /// <summary>Pays to skip a delivery.</summary>
    Delivery,

    /// <summary>A video pays.</summary>
    Ads,
}

/// <summary>The looks that a button takes on.</summary>
public enum ButtonState
{
    Normal,
    Disabled,
    Locked,
}
