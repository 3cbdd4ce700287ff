using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>One screen of a hosted service; it stands over everything else until the player has answered.</summary>
public sealed class ServiceDialog : Component, IEscapeBackable
{
    private readonly SortedSet<int> picked = [];
    private ServiceScreenAnswer answer = ServiceScreenAnswer.Closed;
    private double openedAt;
    private int page;

    public required ServiceScreen Screen { get; init; }

    public required Action<ServiceScreenAnswer> Closed { get; init; }

    public required ButtonElement CloseButton { get; init; }

    /// <summary>Missing on a dialog that only shows something.</summary>
    public ButtonElement? AcceptButton { get; init; }

    /// <summary>The rows of one page.</summary>
    public required ListRow[] Rows { get; init; }

    public required Label PageNumber { get; init; }

    private int PageCount => Math.Max(1, (Screen.Lines.Count + Rows.Length - 1) / Math.Max(1, Rows.Length));

    /// <summary>The last page is filled up with lines of the one before, so that its buttons stay in place.</summary>
    private int FirstLine => Math.Min(page * Rows.Length, Screen.Lines.Count - Rows.Length);

    private int SecondsToWait => (int)Math.Ceiling(Screen.SecondsToAccept - (GameEngine.Clock.RealTime - openedAt));

    private bool CanAccept => SecondsToWait <= 0 && (Screen.Choice == ServiceChoice.None || picked.Count > 0);

    public static ServiceDialog Open(ServiceScreen screen, Action<ServiceScreenAnswer> closed) => ServiceDialogBuilder.Build(Translate(screen), closed);

    /// <summary>A text in the player's language; words that are no text's id stay as they are.</summary>
    public static string Translate(string words) => LocalizationManager.Has(words) ? LocalizationManager.GetText(words) : words;

    public void Accept()
    {
        if (CanAccept)
        {
            Close(new ServiceScreenAnswer(true, [.. picked]));
        }
    }

    public void EscapeButtonAction() => Close(ServiceScreenAnswer.Closed);

    public void Pick(int row)
    {
        var line = FirstLine + row;
        if (Screen.Choice == ServiceChoice.None)
        {
            return;
        }
        if (picked.Remove(line) is var wasPicked && Screen.Choice == ServiceChoice.One)
        {
            picked.Clear();
        }
        if (!wasPicked)
        {
            picked.Add(line);
        }
        ShowRows();
    }

    /// <summary>Turns one page on or back; beyond the last comes the first one again.</summary>
    public void TurnPage(int change)
    {
        page = (page + change + PageCount) % PageCount;
        ShowRows();
    }

    protected override void OnCreated()
    {
        openedAt = GameEngine.Clock.RealTime;
        EscapeButtonHandler.Register(this);
        page = Math.Max(0, Screen.Lines.ToList().FindIndex(line => line.IsOwn)) / Math.Max(1, Rows.Length);
        ShowRows();
    }

    protected override void OnFrame()
    {
        if (AcceptButton != null)
        {
            AcceptButton.State = CanAccept ? ButtonState.Normal : ButtonState.Disabled;
            AcceptButton.Words.Text = SecondsToWait > 0 ? $"{Screen.Accept} ({SecondsToWait})" : Screen.Accept!;
        }
    }

    // Also when the dialog disappears with everything else: somebody waits for the answer.
    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Deregister(this);
        Closed(answer);
    }

    private static ServiceScreen Translate(ServiceScreen screen) => screen with
    {
        Title = Translate(screen.Title),
        Text = Translate(screen.Text),
        Lines = [.. screen.Lines.Select(line => line with { Title = Translate(line.Title), Detail = Translate(line.Detail) })],
        Accept = screen.Accept is { } accept ? Translate(accept) : null,
        Close = Translate(screen.Close),
    };

    private void Close(ServiceScreenAnswer given)
    {
        answer = given;
        Object.Destroy();
    }

    private void ShowRows()
    {
        for (var i = 0; i < Rows.Length; i++)
        {
            var line = FirstLine + i;
            Rows[i].Words.Text = Screen.Lines[line].Title;
            Rows[i].Note.Text = Screen.Lines[line].Note;
            Rows[i].Note.Object.SetActive(Screen.Lines[line].Note.Length > 0);
            Rows[i].Value.Text = Screen.Lines[line].Detail;
            Rows[i].State = picked.Contains(line) || Screen.Lines[line].IsOwn ? RowState.Selected : RowState.Normal;
        }
        PageNumber.Text = $"{page + 1} / {PageCount}";
    }
}
