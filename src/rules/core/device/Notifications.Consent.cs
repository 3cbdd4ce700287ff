using VortaRun.Engine;

namespace VortaRun.Game.Core;

// Where the player has been asked for permission, and what the answer was.
public sealed partial class Notifications
{
    private const string PrefsKey = "Notifs";

    private readonly bool[] askedAt = new bool[Enum.GetValues<Place>().Length];

    /// <summary>The places of the game that ask for permission.</summary>
    public enum Place
    {
        Fuel = 0,
        Daily = 1,
        Upgrade = 2,
        Car = 3,
    }

    /// <summary>Whether notices may be planned at all.</summary>
    public bool Allowed { get; private set; }

    public bool AskedAboutNotifsThisSession { get; private set; }

    /// <summary>Whether the player may be asked at a place now; a yes uses up this run's one question.</summary>
    public bool CanAskForNotifs(Place place)
    {
        if (Allowed || AskedAboutNotifsThisSession || askedAt[(int)place])
        {
            return false;
        }

        AskedAboutNotifsThisSession = true;
        return true;
    }

    public void MarkAskedForNotifs(Place place, bool allowed)
    {
        askedAt[(int)place] = true;
        if (allowed && !Allowed)
        {
            Allowed = true;
            InstallChannel();
        }

        Save();
    }

    public void Load()
    {
        var flags = GameEngine.Preferences.GetText(PrefsKey).Split('.');
        Allowed = flags[0] == "1";
        for (var place = 0; place < askedAt.Length; place++)
        {
            askedAt[place] = place + 1 < flags.Length && flags[place + 1] == "1";
        }
    }

    public void Save()
    {
        var flags = string.Join('.', askedAt.Prepend(Allowed).Select(flag => flag.ToBitString()));
        GameEngine.Preferences.SetText(PrefsKey, flags);
        GameEngine.Preferences.Flush();
    }
}
