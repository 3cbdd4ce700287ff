namespace VortaRun.Game.Career;

/// <summary>Names for opponents that the content leaves unnamed, by language.</summary>
public sealed class OpponentNames
{
    public string[] names = [];
    public string[] koNames = [];
    public string[] jpNames = [];
}
