namespace VortaRun.UI;

/// <summary>Which of the player's volume options a sound follows.</summary>
public enum AudioType
{
    Music = 0,
    Sound = 1,
}
