using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lets the player choose how hard a street race is to be.</summary>
public sealed class RankChooser : Component
{
    public MapPane? control;

    /// <summary>From the easiest rank on, as the pictures.</summary>
    public required RankChooseItem[] items { get; init; }

    public required Sprite[] spritesOn { get; init; }

    public required Sprite[] spritesOff { get; init; }

    public void SetRank(ZoneRaceData.Rank rank)
    {
        foreach (var item in items)
        {
            SetItemChosen(item, item.rank == rank);
        }
    }

    /// <summary>Ranks above this one can't be chosen.</summary>
    public void SetMaxRank(ZoneRaceData.Rank rank)
    {
        foreach (var item in items)
        {
            item.SetEnabled(item.rank <= rank);
        }
    }

    public void SetItemChosen(RankChooseItem item, bool chosen) => item.Set((chosen ? spritesOn : spritesOff)[(int)item.rank]);

    public void SetActive(bool active) => Object.SetActive(active);

    public void RankPicked(ZoneRaceData.Rank rank)
    {
        SetRank(rank);
        control?.ZoneRankChosen(rank);
    }
}

/// <summary>One of the ranks to choose from.</summary>
public sealed class RankChooseItem : Component
{
    private const float DisabledAlpha = 0.3f;

    public RankChooser? control;

    public required ZoneRaceData.Rank rank { get; init; }

    public required Picture pic { get; init; }

    public bool buttonEnabled { get; private set; } = true;

    public void SetEnabled(bool enabled)
    {
        buttonEnabled = enabled;
        pic.Color = Color.White.WithAlpha(enabled ? 1 : DisabledAlpha);
    }

    public void Set(Sprite sprite) => pic.Sprite = sprite;

    public void ButtonAction()
    {
        if (buttonEnabled)
        {
            control?.RankPicked(rank);
        }
    }
}
