using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the bar under the map.</summary>
internal static class RaceInfoBarScreen
{
    public const float Height = 208;

    public static RaceInfoBar Create(out Pile bar)
    {
        var name = Ui.Text("", TextStyles.Title.Sized(42).Cut()).Wide(Length.Fill);
        var description = Ui.Text("", TextStyles.Label.Sized(24).Cut()).Wide(Length.Fill);
        var picture = RacePicture.Create(out var pictureFrame);
        var cooldown = DailyRaceCooldownDisplay.Create(out var cooldownRow);
        var requirement = CreateRequirement(out var requirementLabel, out var requirementText);
        var ranks = CreateRanks(out var ranksRow);
        var (ranking, rankingMultiplayer) = (Ui.SquareButton("ranking"), Ui.SquareButton("friends"));
        var progress = CreateProgress(out var progressBar, out var progressText);
        var info = RaceInfoDisplayGroup.Create();
        var start = CreateStart(out var costs, out var fuelCost, out var button);

        var head = Ui.Row(
            16, Ui.Column(0, name, description).Wide(Length.Fill), cooldownRow, requirement, ranksRow, ranking, rankingMultiplayer);
        var texts = Ui.Column(8, head.Wide(Length.Fill), progress, info.Object.GetComponent<Element>()!).Wide(Length.Fill);
        var open = Ui.Row(24, pictureFrame.Hidden(!ScreenLayout.IsWide), texts, start);
        var closed = CreateLockedFace(out var lockedText, out var lockedPicture);
        bar = CreateBar(open, closed);
        var result = bar.Object.AddComponent(new RaceInfoBar
        {
            raceNameDisplay = name.Object.AddComponent<TMProLocalizedLabel>(),
            raceDescriptionDisplay = description.Object.AddComponent<TMProLocalizedLabel>(),
            fuelCostDisplay = fuelCost,
            costs = costs,
            infoDisplays = info,
            raceCooldownDisplay = cooldown,
            raceGroupProgressBar = progressBar,
            progressGroup = progress,
            progressDisplay = progressText,
            rankChooser = ranks,
            pic = picture,
            raceButton = button,
            raceInfoGroup = open,
            tierLockedInfoGroup = closed,
            tierLockedInfoDisplay = lockedText,
            tierLockedPic = lockedPicture,
            requirementGroup = requirement,
            requirementLabelDisplay = requirementLabel,
            requirementDisplay = requirementText,
            rankingGroup = ranking,
            rankingGroupMultiplayer = rankingMultiplayer,
        });
        ranking.Calls(result.ShowRankWindowAction);
        rankingMultiplayer.Calls(result.ShowRankWindowMultiplayerAction);
        return result;
    }

    /// <summary>The ground on which a race is described, across the foot of a screen.</summary>
    public static Pile CreateBar(params ReadOnlySpan<Stack> faces)
    {
        var bar = Ui.Over(
            Ui.Block(Color.Hex("0B1015").WithAlpha(0.95f), Length.Fill, Length.Fill),
            Ui.Block(Color.White.WithAlpha(0.16f), Length.Fill, 1.5f).At(Anchor.Top)).Sized(Length.Fill, Height).Named("race bar");
        foreach (var face in faces)
        {
            bar.Add(face.Sized(Length.Fill, Length.Fill).Padded((Margin, 0)));
        }
        return bar;
    }

    public static Stack CreateProgress(out ProgressBar progress, out Label figures)
    {
        figures = Ui.Text("", TextStyles.Head.Sized(22));
        return Ui.Row(12, Ui.Bar(6, Palette.Level, out progress).Wide(300), figures);
    }

    private static Stack CreateRequirement(out LocalizedLabel label, out Label text)
    {
        var caption = Ui.Text("", TextStyles.Least);
        label = caption.Object.AddComponent<TMProLocalizedLabel>();
        text = Ui.Text("", TextStyles.Head.Sized(26));
        return Ui.Column(-2, caption, text).Aligned(1);
    }

    /// <summary>What a race costs, above the button that starts it.</summary>
    public static Stack CreateStart(out Stack costs, out Label fuelCost, out RaceButton button)
    {
        fuelCost = Ui.Text("", TextStyles.Head.Sized(28).In(Palette.Fuel));
        button = RaceButton.Create("ui_race", "race");
        costs = Ui.Row(10, Ui.Text("", TextStyles.Label).Localized("ui_costs"), Ui.Icon("fuel", 24, Palette.Fuel), fuelCost);
        return Ui.Column(8, costs, button.body).Aligned(0.5f);
    }

    private static RankChooser CreateRanks(out Stack row)
    {
        var ranks = Enum.GetValues<ZoneRaceData.Rank>();
        row = Ui.Row(8).Named("ranks");
        var chooser = new RankChooser
        {
            items = [.. ranks.Select(CreateRank)],
            spritesOn = [.. ranks.Select(rank => RankSign.Draw(rank, isChosen: true))],
            spritesOff = [.. ranks.Select(rank => RankSign.Draw(rank, isChosen: false))],
        };
        foreach (var item in chooser.items)
        {
            item.control = chooser;
            row.Add(item.GetComponent<Element>()!);
        }
        return row.Object.AddComponent(chooser);
    }

    private static RankChooseItem CreateRank(ZoneRaceData.Rank rank)
    {
        var button = Ui.IconButton("star").Sized(RankSign.Width, RankSign.Height);
        button.Icon.Sized(RankSign.Width, RankSign.Height).Color = Color.White;
        var item = button.Object.AddComponent(new RankChooseItem { rank = rank, pic = button.Icon });
        button.Calls(item.ButtonAction);
        return item;
    }

    private static Stack CreateLockedFace(out LocalizedLabel text, out RacePicture picture)
    {
        picture = RacePicture.Create(out var frame);
        var words = Ui.Text("", TextStyles.Title.Sized(38).Cut()).Wide(Length.Fill);
        text = words.Object.AddComponent(new TMProLocalizedLabel { localizationId = "tier_locked" });
        return Ui.Row(24, frame, Ui.Icon("lock", 44, Palette.Soft), words);
    }
}
