namespace VortaRun.Desktop;

/// <summary>Tells what had to be made or sent to the graphics card because a picture needed it for the first time; it holds the picture up.</summary>
public static class FirstUses
{
    public static event Action<string>? Noted;

    internal static void Note(string kind, string name) => Noted?.Invoke($"{kind} {name}");
}
