/*
 * Holds the status lines as literal text rather than localization keys, so rewording an entry
 * needs no change to a language table.
 */
namespace VortaRun.Game;

/// <summary>What the garage is busy with while the game starts; the same in every language.</summary>
internal static class LoaderTexts
{
    /// <summary>
    /// The readonly keyword guards the reference, not the entries: code that writes to an element
    /// changes it for each later reader. As written the list isn't empty, so an index from 0 to
    /// Length - 1 finds a line.
    /// </summary>
    public static readonly string[] All =
    [
        "Adding little tweaks...",
        "Adjusting aerodynamics...",
        "Adjusting compression ratio...",
        "Blending colours...",
        "Checking for imperfections...",
        "Cleaning air vents...",
        "Cooling down turbochargers...",
        "Decreasing intake temperatures...",
        "Derusting metal plates...",
        "Drawing finish line...",
        "Refilling engine fluids...",
        "Filling oil...",
        "Getting crackers for celebration party...",
        "Importing boats...",
        "Loading the game...",
        "Polishing seat upholstery...",
        "Preparing a fireworks display...",
        "Refilling nitrous tank...",
        "Replacing filters...",
        "Replacing superchargers...",
        "Saving whales...",
        "Setting weight distribution...",
        "Shaving cats...",
        "Testing fuel efficiency...",
        "Testing the bass...",
        "Tuning engines...",
        "Watering horses...",
    ];
}
