using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The looks that a tab takes on.</summary>
public enum TabState
{
    Normal,
    Selected,
    Locked,
}

/// <summary>The name of one of several pages, of which one is open.</summary>
public sealed class Tab : Pressable
{
    private TabState state;

    public required Label Words { get; init; }

    public required Picture Padlock { get; init; }

    public required Picture NewDot { get; init; }

    public required Surface Background { get; init; }

    /// <summary>The line of light under the open page's name.</summary>
    public required Surface Line { get; init; }

    public TabState State
    {
        get => state;
        set => ChangeState(ref state, value);
    }

    public bool HasNews
    {
        get => NewDot.Object.IsActive;
        set => NewDot.Object.SetActive(value);
    }

    protected override void ShowState(float seconds)
    {
        var isSelected = state == TabState.Selected;
        Padlock.Object.SetActive(state == TabState.Locked);
        Line.Object.SetActive(isSelected);
        Background.Renderer.FadeTo(isSelected ? 0.16f : 0, seconds).With(Ease.OutCubic);
        Words.Color = state switch
        {
            TabState.Selected => Palette.Headlight,
            TabState.Locked => Palette.Steel,
            _ => Palette.Soft,
        };
    }
}
