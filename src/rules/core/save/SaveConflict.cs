namespace VortaRun.Rules;

/// <summary>Another saved game than this device's, out of the player's account or out of a message.</summary>
public sealed record SaveConflict(GameCopy Other, bool IsInAccount)
{
    /// <summary>Whether the other game goes on from where this device's one still stands, so that there is nothing to choose.</summary>
    public bool IsContinuation => IsInAccount && CloudHistory.Compare(Other, SaveManager.Instance.Copy) == GameOrder.AccountGoesOn;
}
