/*
 * Fills the bar under the map, either with the current race of a group or with the reason why a
 * tier is closed. LoadRace switches to the first view, remembers tier and variant, and lets the
 * private Show methods set their parts; SetForLocked switches to the second view. Refresh and
 * ZoneRankChosen go back through LoadRace, so it has to bear being called again for the same
 * group. The remembered tier also decides whose ranking opens.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Tells under the map what the selected race is like, or why a tier is still closed, and starts the race.</summary>
public sealed class RaceInfoBar : Component
{
    /// <summary>The tier and the kind of race that are shown.</summary>
    public int currentTier = 1;

    /// <summary>
    /// Changes together with the tier in LoadRace, and Refresh needs both to find the group again.
    /// SetForLocked leaves them as they were.
    /// </summary>
    public RaceVariant currentRaceVariant;

    public required LocalizedLabel raceNameDisplay { get; init; }

    public required LocalizedLabel raceDescriptionDisplay { get; init; }

    public required Label fuelCostDisplay { get; init; }

    /// <summary>The line that says what the race costs.</summary>
    public required Group costs { get; init; }

    public required RaceInfoDisplayGroup infoDisplays { get; init; }

    public required DailyRaceCooldownDisplay raceCooldownDisplay { get; init; }

    public required ProgressBar raceGroupProgressBar { get; init; }

    /// <summary>The bar with its figures, such as "11 / 20".</summary>
    public required Element progressGroup { get; init; }

    public required Label progressDisplay { get; init; }

    public required RankChooser rankChooser { get; init; }

    public required RacePicture pic { get; init; }

    public required RaceButton raceButton { get; init; }

    /// <summary>What shows while the tier is open.</summary>
    public required Element raceInfoGroup { get; init; }

    /// <summary>What shows while it is closed.</summary>
    public required Element tierLockedInfoGroup { get; init; }

    public required LocalizedLabel tierLockedInfoDisplay { get; init; }

    public required RacePicture tierLockedPic { get; init; }

    public required Element requirementGroup { get; init; }

    public required LocalizedLabel requirementLabelDisplay { get; init; }

    public required Label requirementDisplay { get; init; }

    /// <summary>Open the ranking of the tier, alone or among other players.</summary>
    public required Element rankingGroup { get; init; }

    public required Element rankingGroupMultiplayer { get; init; }

    public bool isLocked { get; private set; }

    /// <summary>Shows the current race of a group.</summary>
    public void LoadRace(RaceGroup group)
    {
        SetForUnlocked();
        var race = group.CurrentRace;
        (currentTier, currentRaceVariant) = (race.Tier, race.Variant);
        raceNameDisplay.Refresh(race.NameId!);
        raceDescriptionDisplay.Refresh(race.DescriptionId!);
        fuelCostDisplay.Text = $"{FuelTank.GetCost(race)}";
        // Has to come before ShowCooldown and ShowRequirement, which may put the next daily race
        // in place of these figures or mark the car as wrong.
        infoDisplays.SetInfo(race);
        pic.Show(group.MapPicId, race.Variant);
        ShowCooldown(race);
        ShowProgress(group);
        ShowRequirement(race);
        ShowRanks(group);
        var isLadder = race.Variant == RaceVariant.Influence;
        // An Influence race offers one of the two rankings, depending on whether multiplayer can
        // be used; other variants offer neither.
        rankingGroup.Object.SetActive(isLadder && !MultiplayerController.CanUseMultiplayer());
        rankingGroupMultiplayer.Object.SetActive(isLadder && MultiplayerController.CanUseMultiplayer());
        // Undoes an earlier SetEnabled(false), also when Refresh leads here, so a caller that
        // wants the button disabled must do that after loading.
        raceButton.SetEnabled(true);
    }

    /// <summary>
    /// Also runs when the countdown of a daily race ends. While a closed tier is shown it does
    /// nothing, so the countdown cannot bring back the race view.
    /// </summary>
    public void Refresh()
    {
        if (!isLocked && RaceManager.Instance.GetTierData(currentTier).GetGroup(currentRaceVariant) is { } group)
        {
            LoadRace(group);
        }
    }

    /// <summary>Names the boss who keeps a tier closed.</summary>
    public void SetForLocked(int tier, string picId)
    {
        SetLocked(true);
        // The boss to beat belongs to the tier before: a closed tier 3 names 2.
        tierLockedInfoDisplay.RefreshParams((tier - 1).ToString(CultureInfo.InvariantCulture));
        tierLockedPic.Show(picId, RaceVariant.Boss);
    }

    public void SetForUnlocked() => SetLocked(false);

    public void ZoneRankChosen(ZoneRaceData.Rank rank)
    {
        var streets = RaceManager.Instance.GetTierData(currentTier).zoneRaceGroup;
        // The rank goes to the group first, because LoadRace reads the race and the rank from
        // there.
        streets.SetRank(rank);
        LoadRace(streets);
    }

    public void ShowRankWindowAction() => ShowRanking(MenuControl.instance!.rankingWindow);

    public void ShowRankWindowMultiplayerAction() => ShowRanking(MenuControl.instance!.rankingWindowMultiplayer);

    private void SetLocked(bool locked)
    {
        isLocked = locked;
        raceInfoGroup.Object.SetActive(!locked);
        tierLockedInfoGroup.Object.SetActive(locked);
    }

    /// <summary>
    /// The window gets its tier before it is shown; if there is no window, nothing happens.
    /// </summary>
    private void ShowRanking(RankingWindow? window)
    {
        window?.SetForTier(currentTier, offsetForAnim: false);
        window?.Show();
    }

    /// <summary>
    /// Variants other than Daily count as 0 seconds, which hides the countdown and cancels a
    /// waiting Refresh. With 90 seconds left, Refresh is due 90 seconds later. Until then a
    /// repeated race keeps its own figures; otherwise the info line already shows the next race,
    /// while name and picture stay those of the current one.
    /// </summary>
    private void ShowCooldown(RaceData race)
    {
        var seconds = race.Variant == RaceVariant.Daily ? DailyManager.Instance.CooldownSeconds : 0;
        raceCooldownDisplay.SetActive(seconds > 0);
        if (seconds <= 0)
        {
            CancelInvoke(Refresh);
            return;
        }
        raceCooldownDisplay.Set(seconds);
        Reinvoke(Refresh, seconds);
        if (DailyManager.Instance.IsCurrentRaceRepeated)
        {
            raceCooldownDisplay.SetForRepeat();
        }
        else
        {
            raceCooldownDisplay.SetForNext();
            infoDisplays.SetInfo(DailyManager.Instance.GetNextRace());
        }
    }

    /// <summary>
    /// A race without steps hides the group and leaves the old figures in it.
    /// </summary>
    private void ShowProgress(RaceGroup group)
    {
        var race = group.CurrentRace as ProgressableRaceData;
        progressGroup.Object.SetActive(race != null);
        if (race != null)
        {
            raceGroupProgressBar.Set(race.Progress);
            progressDisplay.Text = $"{race.step} / {group.RaceCount}";
        }
    }

    /// <summary>
    /// The first case that fits sets the text: the opponent's car for a limited race, the allowed
    /// tiers for a refused car, or the highest rating. A limited race therefore names its car even
    /// if the current one is refused, and a car that is not found leaves the text empty.
    /// </summary>
    private void ShowRequirement(RaceData race)
    {
        var isCarWrong = RefusesCurrentCar(race);
        requirementGroup.Object.SetActive(race is RestrictionRaceData || isCarWrong);
        if (race is LimitedRaceData limited)
        {
            requirementLabelDisplay.Refresh("map_req_limited_label");
            requirementDisplay.Text = CarManager.Instance.GetCar(limited.opponent?.carParams?.id)?.displayName ?? "";
        }
        else if (isCarWrong)
        {
            requirementLabelDisplay.Refresh("map_req_limited_label");
            requirementDisplay.Text = LocalizationManager.GetText("liveops_xtier_requirements", string.Join(" / ", race.GetAllowedTiers()));
            infoDisplays.ShowWrongCar();
        }
        else if (race is RestrictionRaceData modified)
        {
            requirementLabelDisplay.Refresh("map_req_modified_label");
            requirementDisplay.Text = modified.maxRating.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>
    /// Without a current car nothing is refused, so no requirement is shown on that account.
    /// </summary>
    private static bool RefusesCurrentCar(RaceData race) =>
        CarManager.Instance.CurrentPlayerCar is { } car && !race.IsTierAllowed(car.Data.tier.ToString(CultureInfo.InvariantCulture));

    private void ShowRanks(RaceGroup group)
    {
        // Who needs another car first reads that in their place.
        rankChooser.SetActive(group is ZoneRaceGroup && !RefusesCurrentCar(group.CurrentRace));
        if (group is ZoneRaceGroup streets)
        {
            rankChooser.SetMaxRank(streets.GetHighestRank());
            rankChooser.SetRank(streets.currentRank);
        }
    }
}
