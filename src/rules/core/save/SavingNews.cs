using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Tells the player what became of the saved game, as soon as the menu is open: that an older one was loaded, that it was lost, or that none can be written. Then comes what there is to say about the account's copy.</summary>
internal sealed class SavingNews : Component
{
    /// <summary>What has not been told yet; it outlives the program, for whoever closes it before.</summary>
    private const string PrefsKey = "SavingNews";

    private bool hasToldRefusal;

    private static Preferences Prefs => GameEngine.Preferences;

    public static void TellLoss() => Note("saving_lost");

    protected override void OnCreated()
    {
        if (Prefs.Recovery == FileRecovery.BackupLoaded)
        {
            Note("saving_restored");
        }
        else if (Prefs.Recovery == FileRecovery.NothingReadable)
        {
            TellLoss();
        }

        InvokeRepeating(LookAround, 1, 1);
    }

    private static void Note(string textId)
    {
        Log.Warning($"News for the player: {textId}");
        Prefs.SetText(PrefsKey, textId);
    }

    private void LookAround()
    {
        if (Prefs.IsRefused && !hasToldRefusal)
        {
            hasToldRefusal = true;
            Note("saving_refused");
        }

        if (IMenu.Current is not { IsOpen: true, IsAsking: false })
        {
            return;
        }

        if (Prefs.GetText(PrefsKey) is { Length: > 0 } textId)
        {
            Prefs.Delete(PrefsKey);
            IMenu.Current.Ask(new Question("", textId, PopupButtonParams.Orange("popup_ok")));
        }
        else
        {
            CloudSaves.LookOnce();
            DistributedPrefs.TellOfConflict();
        }
    }
}
