/*
 * Builds the screen on which a boss comments on the race just run, and fills it in once the game's
 * data is ready. BuildScene creates the picture and labels empty and hands them to the loader;
 * StartedRoutine later chooses the boss, his name and his words from the current race. The
 * continue button loads the menu scene.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Career;

/// <summary>Lets a boss have the last word after a race, then leads back to the menu.</summary>
public sealed class BossMenuLoader : Component
{
    private const int TouchDistance = 2000;

    public required Picture bossPic { get; init; }

    public required Label raceNameDisplay { get; init; }

    public required Label descriptionDisplay { get; init; }

    public static void BuildScene()
    {
        var camera = MenuCamera.Create(Palette.Night);
        new SceneObject("touches").AddComponent(new STouchSCamController { cam = camera, distance = TouchDistance });
        var boss = Ui.Picture(null, 480, 560).At(Anchor.LowerLeft, 40);
        var name = Ui.Text("", TextStyles.Display);
        var words = Ui.Text("", TextStyles.Head.In(Palette.Ink) with { Fit = TextFit.Wrap }).Wide(520);
        var next = Ui.Action("").Saying("ui_continue").At(Anchor.LowerRight, -40, 36);
        var screen = Ui.Screen(
            "AfterBoss",
            boss,
            Ui.Column(28, name, Ui.Over(Ui.Round(8, Palette.Headlight), words.Padded((28, 18)))).At(Anchor.UpperRight, -40, -90),
            next);
        var loader = screen.Object.AddComponent(new BossMenuLoader { bossPic = boss, raceNameDisplay = name, descriptionDisplay = words });
        next.Calls(loader.ContinueAction);
    }

    public void ContinueAction() => GameEngine.Scenes.Load(SceneNames.Menu);

    protected override IEnumerator StartedRoutine()
    {
        // The race manager is used below, so global set-up has to finish first when this scene is
        // the first to need it.
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }
        // Without a current race the screen still works: it counts as a win in tier 1.
        var hasWon = Race.current?.HasPlayerWon() ?? true;
        var tier = Race.current?.raceData.Tier ?? 1;
        var group = RaceManager.Instance.GetTierData(tier).bossRaceGroup;
        // A race that is not a boss race has no boss texts, so the group's current race supplies
        // them. Picture and name come from the group either way.
        var race = Race.current?.raceData as BossRaceData ?? group.GetCurrentRace();
        bossPic.Sprite = MenuSprites.GetBigCharacterSprite(group.MapPicId);
        raceNameDisplay.Localized(group.MapNameId);
        descriptionDisplay.Localized(hasWon ? race.winTextId : race.loseTextId);
    }
}
