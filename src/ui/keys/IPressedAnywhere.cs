namespace VortaRun.UI;

/// <summary>Goes on at a press anywhere on the screen, and so at Enter, unless there is an orange or green button.</summary>
public interface IPressedAnywhere;
