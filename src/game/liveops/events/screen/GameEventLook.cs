/*
 * Picks the picture of an event: the car itself if the event is for one car, otherwise the event's
 * sign on a coloured glow.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The sign and the light by which each live event is known.</summary>
internal static class GameEventLook
{
    public static Element CreatePicture(ActiveGameEvent gameEvent, float size)
    {
        // Takes the car from the first race of the first group. If either list is empty the
        // pattern fails, and the sign is drawn instead.
        if (gameEvent is { Kind.IsForOneCar: true, data.raceGroups: [{ races: [{ reqCarId: var carId }, ..] }, ..] })
        {
            var car = CarPicture.Create(size * 1.5f, size);
            car.Show(carId);
            return car;
        }
        return Ui.Over(
            Ui.Picture(Art.Glow(GetLight(gameEvent)), size * 1.7f, size * 1.7f),
            Ui.Picture(MenuSprites.GetGameEventSprite(gameEvent.eventId), size * 0.6f, size * 0.6f)).Sized(size, size);
    }

    /// <summary>
    /// The named events are matched first, so a one-tier event gets the light of its tier only if
    /// its id isn't among them.
    /// </summary>
    private static Color GetLight(ActiveGameEvent gameEvent) => gameEvent.eventId switch
    {
        "rain" => Palette.Level,
        "snow" => Palette.Soft,
        PerfectShiftsKind.EventId => Palette.Fine,
        "alltier" => Palette.Gold,
        _ when gameEvent.Kind.IsForOneTier => Palette.TierLight(gameEvent.GetDefaultRaceSetId()),
        _ => Palette.Act,
    };
}
