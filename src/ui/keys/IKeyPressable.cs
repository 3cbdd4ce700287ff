namespace VortaRun.UI;

/// <summary>Something that is no button, and yet can be chosen and pressed with keys.</summary>
public interface IKeyPressable;
