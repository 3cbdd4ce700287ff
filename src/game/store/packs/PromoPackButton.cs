using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One pack in the list of packs on offer, with the time that it has left.</summary>
public sealed class PromoPackButton : Component
{
    private const float WidthAlone = 200;
    private const float Height = 60;

    /// <summary>Of more packs no name would have room beside its time.</summary>
    private const int MostSideBySide = 3;

    private static readonly Color ActiveColor = Palette.Act;

    /// <summary>The window whose list the button belongs to.</summary>
    public required PromoPackWindow control;

    public required ListRow row;
    public required TMProLocalizedLabel nameDisplay;
    public required TimerDisplay timerDisplay;

    public required PromoOfferType packType;
    public required string packId;

    public static PromoPackButton Build(PromoPackWindow window, PromoOfferType type, string id)
    {
        var row = Ui.ListRow("clock", "", leadsOn: false).Sized(Length.Fill, Height);
        row.Content.Padding = (12, 0);
        row.Value.Style = row.Value.Style.Running();
        var button = row.Object.AddComponent(new PromoPackButton
        {
            control = window,
            row = row,
            nameDisplay = row.Words.Object.AddComponent<TMProLocalizedLabel>(),
            timerDisplay = row.Value.Object.AddComponent(new TimerDisplay { display = row.Value }),
            packType = type,
            packId = id,
        });
        row.Calls(button.PressedAction);
        return button;
    }

    public void Set(string nameId, int secondsToGo)
    {
        nameDisplay.Refresh(nameId);
        timerDisplay.Set(secondsToGo);
    }

    /// <summary>The only pack needs no name beside the window's title; one of many has its time below its name.</summary>
    public void SetAmong(int count)
    {
        var (isAlone, isNarrow) = (count == 1, count > MostSideBySide);
        nameDisplay.Object.SetActive(!isAlone);
        row.Sign!.Object.SetActive(isAlone);
        (row.Width, row.Height) = (isAlone ? WidthAlone : Length.Fill, isNarrow ? 84 : Height);
        (row.Content.IsColumn, row.Content.Height) = (isNarrow, isNarrow ? Length.Hug : Length.Fill);
        (row.Content.Gap, row.Content.Alignment) = isNarrow ? (-2, 0) : (10, 0.5f);
    }

    public void SetFocused(bool focused)
    {
        row.State = focused ? RowState.Selected : RowState.Normal;
        row.Words.Color = focused ? ActiveColor : Palette.Headlight;
        row.Value.Color = focused ? ActiveColor : MenuSprites.Instance.GetCurrencyColor(CurrencyType.Premium);
    }

    public void PressedAction() => control.SetupFor(packType, packId);

    public int GetSecondsRemaining() => timerDisplay.SecondsRemaining;
}
