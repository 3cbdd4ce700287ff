/*
 * Builds the dialog for one screen of a hosted service, with only the parts that the screen asks
 * for: text, words to copy, a list with pages, an accept button. Build makes the controls, hands
 * them to a ServiceDialog, stacks them in a panel and adds the dialog to the root last. After that
 * the dialog fills the rows itself and reports the answer when it is destroyed.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Draws the dialogs of hosted services.</summary>
internal static class ServiceDialogBuilder
{
    private const int RowsOfPage = 4;
    private const float Width = 760;
    private const float RoomAround = 40;
    private const float TopDepth = 200;

    /// <summary>Away from all scenes, so that only the dialog's own camera sees it.</summary>
    private static readonly Vector3 Place = new(0, 20000, 0);

    /// <summary>
    /// Expects a screen whose texts ServiceDialog.Open has already translated; only the words of
    /// the copy button are looked up here.
    /// </summary>
    public static ServiceDialog Build(ServiceScreen screen, Action<ServiceScreenAnswer> closed)
    {
        var root = new SceneObject("ServiceDialog");
        root.Transform.Position = Place;
        PopupFrame.AddBackdrop(root).Object.AddComponent<PointerTarget>();

        var close = Ui.Button(ButtonColor.Grey, screen.Close).Wide(300);
        var accept = screen.Accept == null ? null : Ui.Button(ButtonColor.Orange, screen.Accept).Wide(360);
        close.Press = accept == null ? PressKind.LeadsOn : PressKind.Binds;
        // The rows are reused for every page. Ten lines give four rows and (10 + 3) / 4 = 3 pages;
        // no lines give no rows and no list.
        var rows = Enumerable.Range(0, Math.Min(screen.Lines.Count, RowsOfPage)).Select(_ => Ui.ListRow(null, "", leadsOn: false)).ToArray();
        var pageNumber = Ui.Text("", TextStyles.Text.Centered()).Wide(120).Hidden(screen.Lines.Count <= RowsOfPage);
        // BuildList places the number only when there are pages. Without them it would belong to
        // no part of the dialog, though ShowRows still writes to it.
        pageNumber.Transform.SetParent(root.Transform);
        var dialog = new ServiceDialog
        {
            Screen = screen,
            Closed = closed,
            CloseButton = close,
            AcceptButton = accept,
            Rows = rows,
            PageNumber = pageNumber,
        };

        var content = Ui.Column(18, Ui.Text(screen.Title, TextStyles.Title.Centered().Cut()).Wide(Length.Fill)).Wide(Width);
        if (screen.Text.Length > 0)
        {
            content.Add(Ui.Text(screen.Text, TextStyles.Body.Centered()).Wide(Length.Fill));
        }
        var buttons = Ui.Row(20, close);
        if (screen.TextToCopy is { } text)
        {
            content.Add(Ui.Text(text, TextStyles.Text.Centered() with { Fit = TextFit.Wrap }).Wide(Length.Fill));
            var copy = Ui.Button(ButtonColor.Green, LocalizationManager.GetText("ui_copy")).Wide(300);
            buttons.Add(copy.Clicks(() =>
            {
                GameEngine.Options.Clipboard(text);
                copy.Words.Text = LocalizationManager.GetText("ui_copied");
            }));
        }
        if (rows.Length > 0)
        {
            content.Add(BuildList(dialog, screen.Lines.Count > RowsOfPage));
        }
        content.Add(Ui.Space(1, 6));
        if (accept != null)
        {
            buttons.Add(accept);
        }
        content.Add(buttons);
        content.Aligned(0.5f);

        PopupFrame.Put(
            Ui.Over(Ui.Surface(PopupFrame.Panel), content.Padded(RoomAround)).Wide(Width), root.Transform, new Vector3(0, 0, -1));
        close.Clicks(dialog.EscapeButtonAction);
        // Accept checks the waiting time and the choice itself, so a click that comes too early
        // changes nothing.
        accept?.Clicks(dialog.Accept);
        root.AddComponent(dialog);
        ScreenCamera.Add(root.Transform, CameraBackground.DepthOnly).Depth = TopDepth;
        root.Persist();
        return dialog;
    }

    private static Stack BuildList(ServiceDialog dialog, bool hasPages)
    {
        var list = Ui.Column(6, [.. dialog.Rows.Select((row, index) => row.Clicks(() => dialog.Pick(index)))]).Wide(Length.Fill);
        if (hasPages)
        {
            list.Add(Ui.Row(
                10,
                Ui.IconButton("back").Clicks(() => dialog.TurnPage(-1)),
                dialog.PageNumber,
                Ui.IconButton("next").Clicks(() => dialog.TurnPage(1))));
            list.Aligned(0.5f);
        }
        return list;
    }
}
