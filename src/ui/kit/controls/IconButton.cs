namespace VortaRun.UI;

/// <summary>An icon that can be pressed.</summary>
public sealed class IconButton : Pressable
{
    public required Picture Icon { get; init; }
}
