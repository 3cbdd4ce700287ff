/*
 * Names the languages that a device can report; Unknown stands first and is thus the default, and
 * inserting a member renumbers those after it.
 */
namespace VortaRun.Services;

/// <summary>The language that the player's system speaks.</summary>
public enum SystemLanguage
{
    Unknown,
    Arabic,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    Danish,
    Dutch,
    English,
    Faroese,
    French,
    German,
    Hungarian,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Polish,
    Portuguese,
    Russian,
    Spanish,
    Thai,
    Turkish,
    Vietnamese,
}
