using VortaRun.Engine;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Career;

/// <summary>Builds the scene between a boss race and the menu.</summary>
public static class AfterBossScreen
{
    private const int TouchDistance = 2000;
    private const float Margin = 40;
    private const float UsualAspect = 16f / 9;
    private const int MostSteps = 3;
    private const float TailWidth = 22;
    private const float TailHeight = 30;

    private static float FigureHeight => ScreenLayout.IsWide ? 640 : 480;

    public static void Build()
    {
        var tierNumber = Race.current?.raceData.Tier ?? 1;
        var camera = MenuCamera.Create(Palette.Night);
        new SceneObject("touches").AddComponent(new STouchSCamController { cam = camera, distance = TouchDistance });
        var backdrop = LoaderBackdrop.Create(tierNumber);
        backdrop.Transform.LocalScale = new(MathF.Max(1, Screen.Aspect / UsualAspect));
        var (boss, next) = (CreateFigure(), CreateFigure().Hidden());
        var tier = Ui.Picture(null, 64, 64);
        var (raceName, bossName) = (Ui.Text("", TextStyles.Label.Sized(26)), Ui.Text("", TextStyles.Display.Sized(72).Cut()).Wide(Length.Fill));
        var words = Ui.Text("", TextStyles.Head.In(Palette.Ink) with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        var bubble = Ui.Over(
            Ui.Round(8, Palette.Headlight),
            Ui.Picture(DrawTail(), TailWidth, TailHeight).At(Anchor.Left, 1 - TailWidth, 0),
            words.Padded((28, 18))).Wide(Length.Fill);
        var texts = Ui.Column(20, Ui.Row(20, tier, Ui.Column(-6, raceName, bossName).Wide(Length.Fill)).Wide(Length.Fill), bubble);
        var steps = Ui.Steps(MostSteps, out var checkboxes);
        var progress = TierBossProgressIndicator.Create();
        var (modeSign, modeName) = (Ui.Picture(null, 64, 64, Palette.Headlight), Ui.Text("", TextStyles.Head));
        var banner = Ui.Text("", TextStyles.Won.Sized(30).In(Palette.Act)).Localized("boss_new_race_type");
        var news = Ui.Row(18, modeSign, Ui.Column(-2, banner, modeName));
        var button = Ui.Action("").Saying("ui_continue").At(Anchor.LowerRight, -Margin, 36);
        var width = ScreenLayout.IsWide ? 620 : 500;
        var screen = Ui.Screen(
            "AfterBoss",
            backdrop,
            Ui.Block(Palette.Night.WithAlpha(0.5f), Length.Fill, Length.Fill),
            boss,
            next,
            texts.Sized(width, Length.Hug).At(Anchor.UpperRight, -Margin, -60),
            Ui.Column(24, steps, progress.Object.GetComponent<Element>()!, news.Hidden()).Wide(width).At(Anchor.UpperRight, -Margin, -320),
            button);
        var loader = screen.Object.AddComponent(new BossMenuLoader
        {
            bossPic = boss,
            bossNameDisplay = bossName,
            nextBossPic = next,
            tierPic = tier,
            raceNameDisplay = raceName.Object.AddComponent<TMProLocalizedLabel>(),
            descriptionDisplay = words.Object.AddComponent<TMProLocalizedLabel>(),
            speechBubble = bubble,
            textGroup = texts,
            checkboxGroup = checkboxes,
            tierBossProgress = progress,
            continueButton = button,
            openedModePic = modeSign,
            openedModeDisplay = modeName.Object.AddComponent<TMProLocalizedLabel>(),
            new_race_type = news,
            woosh1 = screen.Object.AddComponent<ImprovedAudioSource>(),
            woosh2 = screen.Object.AddComponent<ImprovedAudioSource>(),
            grat = screen.Object.AddComponent<ImprovedAudioSource>(),
        });
        // The menu, which keeps its own buttons from acting between scenes, is not there yet.
        button.Flashing().Object.AddComponent(new ZLT.Button()).SetAction(loader.ContinueAction);
    }

    /// <summary>Points from what is said to who says it.</summary>
    private static Sprite DrawTail() => Art.Drawing("speech tail", TailWidth, TailHeight, () => $"""
        <path d="M{TailWidth} 0L0 {TailHeight / 2}L{TailWidth} {TailHeight}Z" fill="{Art.Hex(Palette.Headlight)}"/>
        """);

    private static Picture CreateFigure() => Ui.Picture(null, FigureHeight * 240 / 280, FigureHeight).At(Anchor.LowerLeft, Margin, 0);
}
