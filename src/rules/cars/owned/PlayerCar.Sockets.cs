namespace VortaRun.Game.RaceSim;

/// <summary>The additional sockets that were bought for this car.</summary>
public sealed partial class PlayerCar
{
    private readonly HashSet<UpgradeType> extraSockets = [];

    public void UnlockExtraSocket(UpgradeType type)
    {
        extraSockets.Add(type);
        Data.additional_sockets[type] = true;
        SaveChange();
    }

    /// <summary>Tells the catalogue, where all screens look, which sockets are open.</summary>
    private void LoadExtraSockets(List<int>? saved)
    {
        foreach (var type in (saved ?? []).Select(number => (UpgradeType)number).Where(Enum.IsDefined))
        {
            extraSockets.Add(type);
            Data.additional_sockets[type] = true;
        }
    }
}
