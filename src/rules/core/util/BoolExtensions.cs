/*
 * Maps a bool to fixed words or digits, independent of culture and without state.
 */
namespace VortaRun.Rules;

/// <summary>Writes switches as texts and numbers.</summary>
public static class BoolExtensions
{
    public static string ToYesNoString(this bool value) => value ? "YES" : "NO";

    public static string ToBitString(this bool value) => value ? "1" : "0";

    /// <summary>
    /// Adding up the results counts the true values.
    /// </summary>
    public static int ToBit(this bool value) => value ? 1 : 0;
}
