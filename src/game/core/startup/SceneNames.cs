namespace VortaRun.Game.Core;

/// <summary>The names under which the scenes are registered.</summary>
public static class SceneNames
{
    public const string Loader = "Loader";
    public const string Menu = "Menu";
}
