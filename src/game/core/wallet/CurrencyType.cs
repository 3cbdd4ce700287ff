namespace VortaRun.Game.Core;

/// <summary>The game's own currencies.</summary>
public enum CurrencyType
{
    Cash = 0,
    Premium = 1,
    Versus = 2,
}
