/*
 * Names the portraits of speakers as strings, the form in which IMenu.Say takes its character. As
 * constants they are compiled into their callers, so another assembly sees a changed value only
 * once rebuilt.
 */
namespace VortaRun.Rules;

/// <summary>The people who speak in popups, by the names of their pictures.</summary>
public static class GameConstants
{
    public const string CharMechanic = "mechanic";
    public const string CharAgent = "agent";
    public const string CharSeller = "seller";
    public const string CharDeliveryBoy = "delivery_boy";
    public const string CharInfluenceGuy = "rivalrace_1";
    public const string CharTier1Boss = "boss_1_docks";
    public const string CharTier2Boss = "boss_2_brooklyn";
    public const string CharTier3Boss = "boss_3_bridgezone";
    public const string CharTier4Boss = "boss_4_chinatown";
    public const string CharTier5Boss = "boss_5_vegas";
}
