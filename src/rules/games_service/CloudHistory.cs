using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Which of two saved games goes on from the other.</summary>
internal enum GameOrder
{
    DeviceGoesOn,
    AccountGoesOn,

    /// <summary>Both have been played since they last met, or they are two people's.</summary>
    Apart,
}

/// <summary>What this device remembers of the account's copy of the saved game, so that it can tell which of the two was played since.</summary>
internal static class CloudHistory
{
    /// <summary>The preference that holds the mark of the copy that this device last brought to the account or took from it.</summary>
    private const string MetPrefsKey = "CloudMet";

    /// <summary>The preference that stands when this device's game has been played since then.</summary>
    private const string AheadPrefsKey = "CloudAhead";

    /// <summary>The preference that holds the mark of the last copy on its way to the account: its arrival may have gone unheard.</summary>
    private const string SentPrefsKey = "CloudSent";

    /// <summary>The preference that holds the mark of the copy that the player has given up, until this device's game has replaced it.</summary>
    private const string ChoicePrefsKey = "CloudChoice";

    /// <summary>The preference that stands from the beginning of a new game until it has met the account's copy.</summary>
    private const string SearchPrefsKey = "CloudSearch";

    /// <summary>The preference that names the player whose game this device holds.</summary>
    private const string OwnerPrefsKey = "CloudOwner";

    /// <summary>The player whose game this device holds; empty until somebody has signed in.</summary>
    public static string Owner
    {
        get => Prefs.GetText(OwnerPrefsKey);
        private set => Prefs.SetText(OwnerPrefsKey, value);
    }

    /// <summary>Whether the game on this device is that of the player who is signed in, as far as anybody knows.</summary>
    public static bool IsPlayersOwn => Owner == "" || Owner == Hosted.Games.Player?.Id;

    private static Preferences Prefs => GameEngine.Preferences;

    /// <summary>Tells which of the two games goes on from the other.</summary>
    /// <param name="isWanted">The player would like to have the account's.</param>
    public static GameOrder Compare(GameCopy account, GameCopy device, bool isWanted = false)
    {
        var mark = account.Mark;
        if (mark == device.Mark)
        {
            return isWanted ? GameOrder.AccountGoesOn : GameOrder.DeviceGoesOn;
        }

        if (mark == Prefs.GetText(ChoicePrefsKey) && !isWanted)
        {
            return GameOrder.DeviceGoesOn;
        }

        if (!IsPlayersOwn)
        {
            return GameOrder.Apart;
        }

        var met = Prefs.GetText(MetPrefsKey);
        if (met == "" || mark == met || mark == Prefs.GetText(SentPrefsKey))
        {
            // Fewer races than in an earlier copy are a loss; where none is known, the races have to tell.
            var isFurther = Prefs.Has(SearchPrefsKey) || account.Races > device.Races;
            return !isFurther ? GameOrder.DeviceGoesOn : isWanted ? GameOrder.AccountGoesOn : GameOrder.Apart;
        }

        return Prefs.Has(AheadPrefsKey) ? GameOrder.Apart : GameOrder.AccountGoesOn;
    }

    /// <summary>Whether the account still has the copy that both knew last, and nobody has played here since.</summary>
    public static bool IsUnplayedSince(GameCopy account) => account.Mark == Prefs.GetText(MetPrefsKey) && !Prefs.Has(AheadPrefsKey);

    /// <summary>Somebody has played on this device.</summary>
    public static void NotePlayed() => Prefs.SetInt(AheadPrefsKey, 1);

    /// <summary>A game begins anew, wholly or in part: the account may hold what was lost, or what was played on another device.</summary>
    public static void ExpectCopy() => Prefs.SetInt(SearchPrefsKey, 1);

    /// <summary>Somebody has signed in; whoever is the first owns the game.</summary>
    public static void NotePlayer(string id)
    {
        if (Owner == "")
        {
            Owner = id;
        }
    }

    /// <summary>The player wants this device's game in place of a copy in the account.</summary>
    public static void GiveUp(GameCopy copy) => Prefs.SetText(ChoicePrefsKey, copy.Mark);

    /// <summary>Lets a copy be sent, which is known here before it can be known there.</summary>
    public static void NoteSent(GameCopy copy, Action send)
    {
        Prefs.SetText(SentPrefsKey, copy.Mark);
        Prefs.FlushBefore(_ => send());
    }

    /// <summary>The account has received a copy of this device's game, which may have been played meanwhile.</summary>
    public static void NoteUploaded(GameCopy copy)
    {
        Prefs.Delete(SearchPrefsKey);
        NoteMeeting(copy, isAhead: SaveManager.Instance.Copy.Mark != copy.Mark);
    }

    /// <summary>Lets this device go on with the account's copy, of which a part that doesn't read is searched for again.</summary>
    public static void Take(GameCopy copy, Action load)
    {
        Prefs.Delete(SearchPrefsKey);
        load();
        NoteMeeting(copy, isAhead: false);
    }

    private static void NoteMeeting(GameCopy copy, bool isAhead)
    {
        Prefs.SetText(MetPrefsKey, copy.Mark);
        Prefs.Delete(SentPrefsKey);
        Prefs.Delete(ChoicePrefsKey);
        if (isAhead)
        {
            NotePlayed();
        }
        else
        {
            Prefs.Delete(AheadPrefsKey);
        }

        if (!IsPlayersOwn && Hosted.Games.Player is { } player)
        {
            ScoreQueue.ChangePlayer(Owner, player.Id);
            Owner = player.Id;
        }
    }
}
