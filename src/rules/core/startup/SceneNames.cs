namespace VortaRun.Rules;

/// <summary>The names under which the scenes are registered.</summary>
public static class SceneNames
{
    public const string Loader = "Loader";
    public const string Menu = "Menu";

    /// <summary>The empty scene between menu and race, in which the one makes room for the other.</summary>
    public const string Interscene = "IntersceneLoader";

    public const string AfterBoss = "AfterBossLoader";
}
