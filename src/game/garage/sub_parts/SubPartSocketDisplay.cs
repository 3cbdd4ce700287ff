using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A place for a sub part on the upgrade screen: fitted, empty, locked, or still to be bought.</summary>
public sealed class SubPartSocketDisplay : Component
{
    public SubPartSockets control = null!;
    public required int socketIndex;
    public required Socket socket;

    /// <summary>Lies below the socket whose part is being chosen.</summary>
    public required Surface indicator;

    /// <summary>The socket is the car's additional one, which has to be bought.</summary>
    public bool premiumSubPart;

    public bool isLocked { get; private set; }

    public bool isBought { get; private set; }

    public void SetPart(SubPartType type, SubPartRarity rarity)
    {
        Mark(locked: false, bought: true);
        socket.Show(MenuSprites.Instance.GetSubPartIcon(type), (int)rarity);
    }

    public void SetNoPart()
    {
        Mark(locked: false, bought: true);
        socket.Show(SocketState.Empty);
    }

    public void SetLocked()
    {
        Mark(locked: true, bought: true);
        socket.Show(SocketState.Locked);
    }

    public void SetNotBought()
    {
        Mark(locked: true, bought: false);
        socket.Show(SocketState.Extra);
    }

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetFocused(bool focused) => indicator.Object.SetActive(focused);

    public void PressedAction()
    {
        if (!isBought)
        {
            control.BuySocket(socketIndex);
        }
        else if (isLocked)
        {
            control.LockedSubPartSocketPressed(socketIndex);
        }
        else
        {
            control.SubPartSocketSelected(socketIndex);
        }
    }

    private void Mark(bool locked, bool bought)
    {
        (isLocked, isBought) = (locked, bought);
        SetActive(true);
    }
}
