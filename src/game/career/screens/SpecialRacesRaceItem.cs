using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One kind of race beside the career; a boss keeps it closed.</summary>
public sealed class SpecialRacesRaceItem : Component
{
    public required MapItem.Type type { get; init; }

    public required Picture pic { get; init; }

    /// <summary>The boss to beat, counted from 0 in his tier.</summary>
    public required int bossBeatenToUnlock { get; init; }

    /// <summary>His tier, counted from 0.</summary>
    public required int bossesTierToUnlock { get; init; }

    public required Element padlock { get; init; }

    /// <summary>Tell that a tier has no more such races.</summary>
    public required Element checkmark { get; init; }

    public required Element completed { get; init; }

    public bool isGrayedOut { get; private set; }

    public bool IsLocked
    {
        get
        {
            if (IsOnMainScreen(type) || IsSwitchedOff(type))
            {
                return false;
            }
            var bosses = RaceManager.Instance.GetBossGroup(bossesTierToUnlock);
            return !bosses.IsCompleted && bosses.CurrentBoss <= bossBeatenToUnlock;
        }
    }

    /// <summary>Whether the main screen leads to these races, whoever has been beaten.</summary>
    public static bool IsOnMainScreen(MapItem.Type type) => type switch
    {
        MapItem.Type.Minigame => !IsSwitchedOff(type),
        MapItem.Type.GameEvent => GameEventsManager.Instance.IsOpen,
        _ => false,
    };

    /// <summary>Whether the operators keep these races closed to the player; a prize that was won there can still be fetched.</summary>
    public static bool IsSwitchedOff(MapItem.Type type) => type switch
    {
        MapItem.Type.Minigame => !RemoteConfig.Instance.MinigameSwitch && !MinigameController.IsRewardAvailable,
        MapItem.Type.GameEvent => GameEventsManager.Instance.IsSwitchedOff,
        MapItem.Type.Versus => !VersusManager.Instance.modeEnabled,
        _ => false,
    };

    public bool IsGrayedOut() => isGrayedOut;

    public void CheckIfShouldBeGrayedOut(int tier)
    {
        // Why there are no events, the operators say themselves.
        Object.SetActive(type == MapItem.Type.GameEvent || !IsSwitchedOff(type));
        isGrayedOut = IsLocked;
        var isCompleted = AreSponsoredRacesCompletedInTier(tier);
        padlock.Object.SetActive(isGrayedOut);
        checkmark.Object.SetActive(!isGrayedOut && isCompleted);
        completed.Object.SetActive(isCompleted);
        SetGrayedOut(isGrayedOut || isCompleted);
    }

    public void SetGrayedOut(bool grayedOut)
    {
        pic.Renderer.Material.Set("_GrayscaleFactor", grayedOut ? 1 : 0);
        pic.Color = grayedOut ? Palette.Steel : Palette.Headlight;
    }

    public bool AreSponsoredRacesCompletedInTier(int tier) =>
        type == MapItem.Type.RaceModified && RaceManager.Instance.GetTierData(tier).limitedRaceGroup.IsCompleted;
}
