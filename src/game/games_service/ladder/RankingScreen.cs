using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window with a tier's ladder: the rival at the left, five places at the right.</summary>
internal static class RankingScreen
{
    private const int RowCount = 5;
    private const float RowWidth = 560;
    private const float RowHeight = 64;
    private const float RowPitch = 72;
    private const float PictureSize = 48;

    private static readonly Vector2 Size = new(940, 600);

    /// <summary>The middle of the five rows.</summary>
    private static readonly Vector3 Rows = new(160, 52, -2);

    /// <param name="isMultiplayer">The rivals are other players, whose pictures are shown.</param>
    public static RankingWindow Build(bool isMultiplayer)
    {
        var root = new SceneObject(isMultiplayer ? "RankingWindowMultiplayer" : "RankingWindow");
        PopupFrame.AddBackdrop(root).Transform.LocalPosition = new Vector3(0, 0, 4);
        var body = new SceneObject("body", root.Transform);
        var portrait = Ui.Picture(null, 240, 280);
        var progress = Ui.Bar(8, Palette.Act, out var bar);
        var (grats, plain) = (Note("ladder_congratulation", Palette.Fine), Note("map_desc_influence", Palette.Soft));
        var next = Ui.Button(ButtonColor.Orange, "").Saying("ui_continue").LeadingOn().Sized(280, 72);
        PopupFrame.AddPanel(
            body,
            Ui.Over(
                Ui.Text("", TextStyles.Title).Localized("map_label_influence").At(Anchor.UpperLeft, 32, -24),
                portrait.At(Anchor.UpperLeft, 44, -110),
                Ui.Column(14, progress.Wide(240), Ui.Over(grats, plain).Sized(290, 80)).Wide(290).At(Anchor.UpperLeft, 44, -406),
                next.At(Anchor.LowerRight, -32, 28)).Sized(Length.Fill, Length.Fill),
            Size.X,
            Size.Y);
        var rows = new SceneObject("rows", body.Transform);
        rows.Transform.LocalPosition = Rows;
        var window = root.AddComponent(new RankingWindow
        {
            body = body.Transform,
            characterPic = portrait,
            itemParent = rows.Transform,
            items = [.. Enumerable.Range(0, RowCount).Select(row => CreateRow(rows.Transform, row, isMultiplayer))],
            bar = bar,
            gratsGroup = grats.Object,
            gratsDisplay = grats.GetComponent<TMProLocalizedLabel>()!,
            nonGratsGroup = plain.Object,
            particles = Sparks.Create(body.Transform, Palette.Gold),
        });
        next.Calls(window.ButtonAction);
        root.SetActive(false);
        return window;
    }

    private static Label Note(string textId, Color color)
    {
        var note = Ui.Text("", (TextStyles.Text with { Fit = TextFit.Wrap }).In(color)).Wide(Length.Fill).At(Anchor.UpperLeft);
        note.Object.AddComponent(new TMProLocalizedLabel { localizationId = textId });
        return note;
    }

    private static RankingWindowItem CreateRow(Transform parent, int index, bool isMultiplayer)
    {
        var underlay = Ui.Round(8, Color.White);
        var (place, name) = (Ui.Text("", TextStyles.Won.Sized(28)), Ui.Text("", TextStyles.Head.Sized(26).Cut()).Wide(Length.Fill));
        var (car, trophy) = (Ui.Text("", TextStyles.Label.Cut()).Wide(Length.Fill), Ui.Icon("trophy", 34));
        var content = Ui.Row(16, Ui.Over(place.At(Anchor.Left)).Wide(84)).Padded((18, 0)).Sized(Length.Fill, Length.Fill);
        ProfilePicture? avatar = null;
        if (isMultiplayer)
        {
            content.Add(ProfilePicture.Create(PictureSize, out avatar));
        }
        content.Add(Ui.Column(-4, name, car).Wide(Length.Fill));
        content.Add(trophy);
        var row = Ui.Over(underlay, content).Sized(RowWidth, RowHeight);
        var item = row.Object.AddComponent(new RankingWindowItem
        {
            positionDisplay = place,
            nameDisplay = name,
            carDisplay = car,
            trophyDisplay = trophy,
            underlay = underlay,
            multiplayerAvatar = avatar,
        });
        PopupFrame.Put(row, parent, new Vector3(0, (((RowCount - 1) / 2f) - index) * RowPitch, 0));
        return item;
    }
}
