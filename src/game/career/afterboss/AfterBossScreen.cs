/*
 * Builds the scene by code in one pass: camera and touch handling, a street backdrop for the tier,
 * two boss figures, the texts, the step boxes, the tier's progress and the continue button. Build
 * then hands those same elements to a BossMenuLoader on the screen's object, which fills and
 * animates them. Pictures and labels that start empty or hidden here get their content from that
 * loader. The button is wired last, because its action is a method of the loader.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the scene between a boss race and the menu.</summary>
public static class AfterBossScreen
{
    private const int TouchDistance = 2000;
    private const int MostSteps = 3;

    public static void Build()
    {
        // Without a current race the backdrop uses tier 1, the same fallback that
        // BossMenuLoader.Setup takes for the tier picture, so the two agree.
        var tierNumber = Race.current?.raceData.Tier ?? 1;
        var camera = MenuCamera.Create(Palette.Night);
        new SceneObject("touches").AddComponent(new STouchSCamController { cam = camera, distance = TouchDistance });
        var backdrop = LoaderBackdrop.CreateStreet(tierNumber);
        // Both figures come from the same factory. The second stays hidden until the loader has a
        // picture for it, when the beaten boss leaves.
        var (boss, next) = (BossStage.CreateFigure(), BossStage.CreateFigure().Hidden());
        var words = BossStage.CreateWords();
        var texts = Ui.Column(20, words.Head, words.Bubble);
        var steps = Ui.Steps(MostSteps, out var checkboxes);
        checkboxes.startsLeft = true;
        var progress = TierBossProgressIndicator.Create();
        var (modeSign, modeName) = (Ui.Picture(null, 64, 64, Palette.Headlight), Ui.Text("", TextStyles.Head));
        var banner = Ui.Text("", TextStyles.Won.Sized(30).In(Palette.Act)).Localized("boss_new_race_type");
        // Sign, banner and mode name sit in one row, so that the loader can show and scale the
        // whole announcement through new_race_type.
        var news = Ui.Row(18, modeSign, Ui.Column(-2, banner, modeName));
        var button = Ui.Action("").Saying("ui_continue").LeadingOn().At(Anchor.LowerRight, -Margin, 36);
        var width = BossStage.TextWidth;
        var screen = Ui.Screen(
            "AfterBoss",
            backdrop,
            Ui.Block(Palette.Night.WithAlpha(0.5f), Length.Fill, Length.Fill),
            boss,
            next,
            texts.Sized(width, Length.Hug).At(Anchor.UpperRight, -Margin, -60),
            Ui.Column(24, steps, progress.Object.GetComponent<Element>()!, news.Hidden()).Wide(width).At(Anchor.UpperRight, -Margin, -320),
            button);
        // Labels that show a text by its id get a TMProLocalizedLabel here, which the loader
        // refreshes. The boss's name is passed as a plain label, since the loader writes it
        // directly.
        var loader = screen.Object.AddComponent(new BossMenuLoader
        {
            bossPic = boss,
            bossNameDisplay = words.BossName,
            nextBossPic = next,
            tierPic = words.Tier,
            raceNameDisplay = words.RaceName.Object.AddComponent<TMProLocalizedLabel>(),
            descriptionDisplay = words.Speech.Object.AddComponent<TMProLocalizedLabel>(),
            speechBubble = words.Bubble,
            textGroup = texts,
            checkboxGroup = checkboxes,
            tierBossProgress = progress,
            continueButton = button,
            openedModePic = modeSign,
            openedModeDisplay = modeName.Object.AddComponent<TMProLocalizedLabel>(),
            new_race_type = news,
            woosh1 = GameSounds.Add(screen.Object, "Sounds/woosh1"),
            woosh2 = GameSounds.Add(screen.Object, "Sounds/woosh2"),
            grat = GameSounds.Add(screen.Object, "Sounds/gratification"),
        });
        // The menu, which keeps its own buttons from acting between scenes, is not there yet.
        button.Flashing().Object.AddComponent(new ZLT.Button()).SetAction(loader.ContinueAction);
    }
}
