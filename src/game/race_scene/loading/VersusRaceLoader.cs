/*
 * Fills the versus screen with both racers, the stake and a hint before the scene changes, and
 * uncovers the race as soon as it is loaded.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Covers the way into a race against another player with the two of them and their stake.</summary>
public sealed class VersusRaceLoader : RaceLoader
{
    public required Label tipDisplay { get; init; }

    public required RacerInfoBadge playerInfo { get; init; }

    public required RacerInfoBadge opponentInfo { get; init; }

    public required TMProFontLabel stakeDisplay { get; init; }

    public override void GameLoaded()
    {
        // The base marks the race as loaded before Hide fires LoaderHidden, so listeners find
        // isLoaded already true.
        base.GameLoaded();
        Hide();
    }

    protected override void Setup()
    {
        var race = Race.current!;
        // The cast throws for other race data, so this loader suits only versus races, which also
        // need an opponent.
        var versus = (VersusRaceData)race.raceData;
        tipDisplay.Localized(GetRandomHintId());
        stakeDisplay.SetLabelText($"[vers] {FormatHelper.FormatAmount(versus.betValue)}");
        Fill(playerInfo, PlayerData.Name, race.playerCarParams);
        // Must follow Fill: its call to Set turns the tier picture on and the player's picture
        // off, and this turns them round again.
        playerInfo.SetForMultiplayer(versus.playerAvatarSprite);
        Fill(opponentInfo, race.opponent!.Name ?? "", race.opponent.GetCarParams());
        opponentInfo.SetForMultiplayer(versus.opponentAvatarSprite);
    }

    private static void Fill(RacerInfoBadge badge, string name, CarParams carParams)
    {
        // The id must be one that CarManager knows, as the car's name and tier are read right
        // away.
        var car = CarManager.Instance.GetCar(carParams.id)!;
        badge.Set(name, car.displayName, carParams.Rating, car.tier);
    }
}
