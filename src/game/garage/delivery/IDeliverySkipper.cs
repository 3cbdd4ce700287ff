namespace VortaRun.Game;

/// <summary>A screen that has what it shows delivered at once for gold, or sooner for a video.</summary>
public interface IDeliverySkipper
{
    void SkipDeliveryAction();

    void TryAdSpeedUp();
}
