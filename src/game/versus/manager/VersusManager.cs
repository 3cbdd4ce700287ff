using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Versus;

/// <summary>Races against other players' recorded drives.</summary>
public sealed class VersusManager : MonoSingleton<VersusManager>
{
    private readonly Dictionary<int, int> versusPoints = [];

    /// <summary>Whether the mode is offered at all.</summary>
    public bool modeEnabled = true;

    /// <summary>The player's latest drive, for others to race against.</summary>
    public SimCarReplay? localPlayerReplay { get; private set; }

    /// <summary>Whether the player has beaten the boss who keeps the mode closed in a tier.</summary>
    public bool IsModeUnlocked(int tier)
    {
        var bosses = RaceManager.Instance.GetTierData(tier).bossRaceGroup;
        return FindRequirement(tier) is { } requirement && bosses.isUnlocked && bosses.CurrentTotalStep >= requirement.reqRace;
    }

    /// <summary>The race to win before the mode opens in a tier.</summary>
    public BossRaceData? GetRequiredBossRace(int tier)
    {
        var races = RaceManager.Instance.GetTierData(tier).bossRaceGroup.races;
        return FindRequirement(tier) is { } requirement ? races[Math.Clamp(requirement.reqRace - 1, 0, races.Length - 1)] : null;
    }

    public int GetVersusPoints(int tier) => versusPoints.GetValueOrDefault(tier);

    public void ChangeVersusPoints(int tier, int delta) => versusPoints[tier] = Math.Max(0, GetVersusPoints(tier) + delta);

    public void SaveLocalPlayerReplay(SimCarReplay replay) => localPlayerReplay = replay;

    protected override void Init() => SetParent(PersistentAnchor.Get());

    private VersusVisibilityData? FindRequirement(int tier)
    {
        var requirement = Array.Find(GameData.instance.versusRequirements, entry => entry.tier == tier);
        if (requirement == null)
        {
            Log.Error($"{GetTag()}No requirement for tier {tier}");
        }
        return requirement;
    }
}
