namespace VortaRun.Rules;

/// <summary>The car that three friends' key codes unlock.</summary>
public static class SocialPromotion
{
    public const string CarId = "8";
    public const int KeysForCar = 3;

    /// <summary>The friends whose key codes have arrived.</summary>
    public static IdList Keys { get; } = new("KC_IDS");

    public static bool IsLastKey => Keys.Ids.Count >= KeysForCar;

    public static bool CheckIfRewardAlreadyOwned() => CarManager.Instance.IsCarOwned(CarId);

    /// <summary>Whether the car waits to be handed over, be it again in a saved game that lacks it.</summary>
    public static bool CanClaimPrize => IsLastKey && !CheckIfRewardAlreadyOwned();

    /// <summary>Puts the car into the garage.</summary>
    public static void ClaimPrize() => CarManager.Instance.BuyCar(CarId, skipDelivery: true, colorId: null, setAsUsedIfSkipped: false);
}
