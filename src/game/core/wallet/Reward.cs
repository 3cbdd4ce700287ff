namespace VortaRun.Game.Core;

/// <summary>Amounts of the three currencies and of experience that the game hands out together.</summary>
public record struct Reward(int Cash, int PremiumCurrency, int VersusCurrency, int Xp);
