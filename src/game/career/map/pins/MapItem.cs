using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A place on a tier's map that the player can press.</summary>
public class MapItem(MapItemParts parts) : Component
{
    private const float FadedAlpha = 0.2f;

    /// <summary>The page on which the item stands.</summary>
    public MapTier? control;

    public Type type;
    public bool buttonEnabled = true;
    public bool grayedOut;

    /// <summary>How the item is drawn.</summary>
    public MapPin Pin => parts.Pin;

    public LocalizedLabel nameDisplay => parts.Name;

    public MenuButton menuButton => parts.Button;

    /// <summary>The kinds of items; a page has at most one of each.</summary>
    public enum Type
    {
        RaceInfluence = 0,
        RaceBoss = 1,
        RaceZone = 2,
        RaceModified = 3,
        RaceDaily = 4,
        RaceLimited = 5,
        RaceMaster = 6,
        Mechanic = 7,
        Versus = 8,
        GameEvent = 9,
        Minigame = 10,
        SpecialRaces = 11,
    }

    /// <summary>The sign by which a kind is known on every screen.</summary>
    public static string GetIcon(Type type) => type switch
    {
        Type.RaceInfluence => "race-rival",
        Type.RaceBoss => "race-boss",
        Type.RaceZone => "race-street",
        Type.RaceModified => "race-modified",
        Type.RaceDaily => "race-daily",
        Type.RaceLimited => "race-sponsored",
        Type.RaceMaster => "race-masters",
        Type.Mechanic => "mechanic",
        Type.Versus => "versus",
        Type.GameEvent => "race-event",
        Type.Minigame => "race-lucky",
        _ => "race-special",
    };

    /// <summary>The kind of item that stands for a kind of race.</summary>
    public static Type GetType(RaceVariant variant) => variant switch
    {
        RaceVariant.Influence => Type.RaceInfluence,
        RaceVariant.Boss => Type.RaceBoss,
        RaceVariant.Zone => Type.RaceZone,
        RaceVariant.Modified => Type.RaceModified,
        RaceVariant.Daily => Type.RaceDaily,
        RaceVariant.Limited => Type.RaceLimited,
        RaceVariant.Master => Type.RaceMaster,
        RaceVariant.Versus => Type.Versus,
        RaceVariant.Event => Type.GameEvent,
        RaceVariant.Minigame => Type.Minigame,
        _ => Type.SpecialRaces,
    };

    public virtual void SetPosition(float x, float y) => Transform.LocalPosition = new Vector3(x, y, 0);

    public virtual void SetClickable(bool clickable) => buttonEnabled = clickable;

    public virtual void SetGrayedOut(bool grayedOut) => this.grayedOut = grayedOut;

    public virtual void Refresh()
    {
    }

    public void SetControl(MapTier control) => this.control = control;

    /// <summary>A drag that begins on the item moves the list.</summary>
    public void SetRoller(Roller? roller) => menuButton.roller = roller;

    public bool IsActive() => Object.IsActive;

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Shows or hides the item; one that can't be pressed is only faintly there.</summary>
    public void SetActiveWithFade(bool active, bool enabled)
    {
        SetActive(active);
        buttonEnabled = enabled;
        Pin.Fade(enabled ? 1 : FadedAlpha);
    }

    public void ButtonAction()
    {
        if (buttonEnabled)
        {
            control?.ItemPressed(this);
        }
    }
}

/// <summary>What every place on the map is made of.</summary>
public sealed record MapItemParts(MapPin Pin, LocalizedLabel Name, MenuButton Button);
