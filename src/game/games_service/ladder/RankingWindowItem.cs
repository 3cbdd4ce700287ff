using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One racer of the ladder: place, name, car, and a trophy for the first three.</summary>
public sealed class RankingWindowItem : Component
{
    private static readonly Color[] Trophies = [Palette.Gold, Color.Hex("C9D3DC"), Color.Hex("C98A55")];

    public required Label positionDisplay { get; init; }

    public required Label nameDisplay { get; init; }

    public required Label carDisplay { get; init; }

    public required Picture trophyDisplay { get; init; }

    public required Surface underlay { get; init; }

    /// <summary>The picture of the player in the row; only the window with other players has one.</summary>
    public ProfilePicture? multiplayerAvatar { get; init; }

    /// <summary>The place shown, from 1.</summary>
    public int position { get; private set; }

    /// <summary>Fills the row; somebody from the games service is shown under the name and with the picture used there.</summary>
    public void Set(int position, string racerName, string carName, Color underlayColor, GameServicesUserProfile? profile)
    {
        SetPosition(position);
        nameDisplay.Text = profile?.UserName ?? racerName;
        multiplayerAvatar?.Show(profile);
        carDisplay.Text = carName;
        underlay.Color = underlayColor;
    }

    public void SetPosition(int position)
    {
        this.position = position;
        positionDisplay.Text = LocalizationHelper.GetOrdinalString(position);
        var hasTrophy = position <= Trophies.Length;
        trophyDisplay.Object.SetActive(hasTrophy);
        if (hasTrophy)
        {
            trophyDisplay.Color = Trophies[position - 1];
        }
    }
}
