/*
 * Holds the volumes, the mute switch and the notification setting in one Settings object, which
 * Load fills from the preferences and Save writes back. Volume setters change memory and fire an
 * event, while the Enabled setters also save. Muting only hides the volumes from readers, so the
 * stored ones survive it.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The player's settings on this device: volumes and whether the game may notify.</summary>
public static class Options
{
    /// <summary>What music should sound like may have changed.</summary>
    public static readonly GameEvent MusicVolumeChangedEvent = new();

    public static readonly GameEvent SoundVolumeChangedEvent = new();

    private const string MusicVolumePrefsKey = "OptionsMusicVol";
    private const string SoundVolumePrefsKey = "OptionsSoundVol";
    private const string NotificationPrefsKey = "NotifEnabled";
    private const float DefaultMusicVolume = 1;
    private const float DefaultSoundVolume = 1;
    private const bool DefaultNotifications = true;

    private static readonly PerRun<Settings> Values = new(() => new Settings());

    /// <summary>Silences everything for a while; the volumes stay.</summary>
    public static bool Mute
    {
        get => Values.Value.IsMuted;
        set
        {
            // Both events fire although no volume field changed, because what the getters return
            // may have.
            Values.Value.IsMuted = value;
            Log.Info(FormattableString.Invariant($"{MusicVolume} {SoundVolume}"));
            MusicVolumeChangedEvent.Fire();
            SoundVolumeChangedEvent.Fire();
        }
    }

    /// <summary>What is heard, from 0 to 1: nothing while muted.</summary>
    public static float MusicVolume
    {
        get => Mute ? 0 : Values.Value.Music;
        // Writes the stored volume even while muted, when the getter goes on returning 0. Nothing
        // is saved here, so a caller that wants to keep the value must call Save.
        set => SetVolume(ref Values.Value.Music, value, MusicVolumeChangedEvent);
    }

    public static float SoundVolume
    {
        get => Mute ? 0 : Values.Value.Sound;
        set => SetVolume(ref Values.Value.Sound, value, SoundVolumeChangedEvent);
    }

    public static bool MusicEnabled
    {
        get => MusicVolume > 0;
        set
        {
            // Switching on sets full volume, 1, and switching off overwrites the volume with 0; an
            // earlier 0.4 isn't restored.
            MusicVolume = value.ToBit();
            Save();
        }
    }

    public static bool SoundEnabled
    {
        get => SoundVolume > 0;
        set
        {
            SoundVolume = value.ToBit();
            Save();
        }
    }

    public static bool NotificationsEnabled
    {
        get => Values.Value.AllowsNotifications;
        set
        {
            Values.Value.AllowsNotifications = value;
            Save();
            if (!value)
            {
                Notifications.Instance.CancelAllNotifications();
            }
        }
    }

    public static void Load()
    {
        Preferences prefs = GameEngine.Preferences;
        Settings settings = Values.Value;
        // Clamping keeps a stored value in range: 1.5 loads as 1 and -0.2 as 0.
        settings.Music = Math.Clamp(prefs.GetFloat(MusicVolumePrefsKey, DefaultMusicVolume), 0, 1);
        settings.Sound = Math.Clamp(prefs.GetFloat(SoundVolumePrefsKey, DefaultSoundVolume), 0, 1);
        settings.AllowsNotifications = prefs.GetInt(NotificationPrefsKey, DefaultNotifications.ToBit()) == 1;
        // Fired even when the loaded volumes equal the old ones, so listeners can take their first
        // values from here.
        MusicVolumeChangedEvent.Fire();
        SoundVolumeChangedEvent.Fire();
    }

    public static void Save()
    {
        Preferences prefs = GameEngine.Preferences;
        // Reads the field, not MusicVolume, which would store 0 while muted and lose the player's
        // setting.
        prefs.SetFloat(MusicVolumePrefsKey, Values.Value.Music);
        prefs.SetFloat(SoundVolumePrefsKey, Values.Value.Sound);
        prefs.SetInt(NotificationPrefsKey, NotificationsEnabled.ToBit());
    }

    /// <summary>
    /// Takes the field by reference so that both volumes share one rule: store and fire only on a
    /// real change. Setting the same value again, as a slider may do, tells nobody.
    /// </summary>
    private static void SetVolume(ref float volume, float value, GameEvent changed)
    {
        if (volume != value)
        {
            volume = value;
            changed.Fire();
        }
    }

    private sealed class Settings
    {
        public bool IsMuted;
        public float Music = DefaultMusicVolume;
        public float Sound = DefaultSoundVolume;
        public bool AllowsNotifications = DefaultNotifications;
    }
}
