/*
 * Keeps what the player has chosen and bought for a car's appearance, and writes each change to
 * the save at once. Unlocking adds an id to an owned list without putting it on; a separate setter
 * makes it current. Catalogue defaults count as owned without being listed. The setters force the
 * save because they don't set hasChanges, without which Save would write nothing.
 */
using VortaRun.Engine;

namespace VortaRun.Game.RaceSim;

/// <summary>Paint, decals, neons and body parts.</summary>
public sealed partial class PlayerCar
{
    /// <summary>Races until the results screen suggests a decal.</summary>
    public int decalPromptCounter = 1;

    private readonly List<string> ownedDecals = [];
    private readonly List<string> ownedPartGroups = [];

    public int currentColorId { get; private set; }

    public int currentDecalColorId { get; private set; }

    public int currentNeonColorId { get; private set; }

    public bool areNeonsBought { get; private set; }

    public string? currentDecalId { get; private set; }

    public string? currentPartGroupId { get; private set; }

    /// <summary>
    /// Counts unlocked decals only: with the default and two unlocked ones it gives 2.
    /// </summary>
    public int OwnedDecalCount => ownedDecals.Count;

    /// <summary>Whether the player never bought a decal although there are some.</summary>
    public bool NeedsCustomization => ownedDecals.Count == 0 && Data.decals.Length > 1;

    public CarColorPreset GetColor() => CarCatalogue.GetColor(currentColorId);

    public void SetColorId(int id)
    {
        Log.Info($"{GetTag()}Setting color id: {id}");
        currentColorId = id;
        Save(force: true);
    }

    public void SetDecalColorId(int id)
    {
        Log.Info($"{GetTag()}Setting decal color id: {id}");
        currentDecalColorId = id;
        Save(force: true);
    }

    public void SetNeonColorId(int id)
    {
        Log.Info($"{GetTag()}Setting neon color id: {id}");
        currentNeonColorId = id;
        Save(force: true);
    }

    public void UnlockNeons()
    {
        areNeonsBought = true;
        Save(force: true);
    }

    /// <summary>
    /// Hands out a copy, so that callers can't alter the owned list past UnlockDecal and its save.
    /// </summary>
    public string[] GetOwnedDecals() => [.. ownedDecals];

    /// <summary>Whether the decal was bought or came with the car.</summary>
    public bool IsDecalOwned(string? id) => id == Data.GetDefaultDecalId() || (id != null && ownedDecals.Contains(id));

    public void UnlockDecal(string id)
    {
        // Keeps the list free of duplicates, which would inflate OwnedDecalCount; a repeated
        // unlock writes no save.
        if (!ownedDecals.Contains(id))
        {
            ownedDecals.Add(id);
            Save(force: true);
        }
    }

    public void SetCurrentDecal(string id)
    {
        if (IsDecalOwned(id))
        {
            currentDecalId = id;
        }
        else
        {
            Log.Info($"{GetTag()}Decal not owned: {id}");
        }

        // Runs after a refusal too, which then saves the previous decal again.
        Save(force: true);
    }

    /// <summary>
    /// Passes the ownership check, since IsDecalOwned accepts the same default id.
    /// </summary>
    public void SetCurrentDecalToDefault() => SetCurrentDecal(Data.GetDefaultDecalId());

    public string? GetDefaultPartGroupId() => Data.GetDefaultPartGroupId();

    /// <summary>Whether the parts were bought or came with the car.</summary>
    public bool IsPartGroupOwned(string? id) =>
        id == GetDefaultPartGroupId() || (id != null && ownedPartGroups.Contains(id));

    public void UnlockPartGroup(string id)
    {
        if (!ownedPartGroups.Contains(id))
        {
            ownedPartGroups.Add(id);
            Save(force: true);
        }
    }

    /// <summary>
    /// Takes any id as given, null included; checking IsPartGroupOwned is up to the caller.
    /// </summary>
    public void SetCurrentPartGroup(string? id)
    {
        currentPartGroupId = id;
        Save(force: true);
    }

    public void SetCurrentPartGroupToDefault()
    {
        // A car without part groups keeps its current value, and nothing is saved.
        if (Data.HasPartGroups())
        {
            SetCurrentPartGroup(GetDefaultPartGroupId());
        }
    }
}
