using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Presents one racer of a race between players: name and picture, and before the race also place and car.</summary>
public sealed class MultiplayerOpponentBox : Component
{
    private const float SmallPicture = 40;
    private const float LargePicture = 96;

    public required Label nameLabel { get; init; }

    public required ProfilePicture avatarDisplay { get; init; }

    /// <summary>The place on the ladder of rivals; only the box of the loader has one.</summary>
    public Label? position { get; init; }

    public Label? carName { get; init; }

    /// <summary>Builds the narrow box that stays on the screen during the race.</summary>
    public static Element CreateSmall(out MultiplayerOpponentBox box)
    {
        var name = Ui.Text("", TextStyles.Head.Sized(22).Cut()).Wide(150);
        var row = Ui.Over(
            Ui.Round(8, Palette.Night.WithAlpha(0.6f)),
            Ui.Row(10, ProfilePicture.Create(SmallPicture, out var picture), name).Padded(6));
        box = row.Object.AddComponent(new MultiplayerOpponentBox { nameLabel = name, avatarDisplay = picture });
        return row;
    }

    /// <summary>Builds the box that introduces the opponent while the race loads.</summary>
    public static Element CreateLarge(out MultiplayerOpponentBox box)
    {
        var (place, name, car) = (
            Ui.Text("", TextStyles.Won),
            Ui.Text("", TextStyles.Title.Cut()).Wide(300),
            Ui.Text("", TextStyles.Label.Cut()).Wide(300));
        var panel = Ui.Panel(Ui.Row(20, ProfilePicture.Create(LargePicture, out var picture), Ui.Column(0, place, name, car)));
        box = panel.Object.AddComponent(new MultiplayerOpponentBox
        {
            nameLabel = name,
            avatarDisplay = picture,
            position = place,
            carName = car,
        });
        return panel;
    }

    public void SetRacer(MultiplayerRacer racer)
    {
        nameLabel.Text = racer.name;
        avatarDisplay.Show(racer.userProfile);
        if (carName != null)
        {
            carName.Text = CarManager.Instance.GetCar(racer.carId)?.displayName ?? "";
        }
        if (position != null)
        {
            var race = Race.current?.raceData;
            position.Object.SetActive(race?.Variant == RaceVariant.Influence);
            if (position.Object.IsActive)
            {
                var ladder = RaceManager.Instance.GetTierData(race!.Tier).influenceRaceGroup;
                position.Text = LocalizationHelper.GetOrdinalString(ladder.MaxStep - ladder.CurrentStep);
            }
        }
    }
}
