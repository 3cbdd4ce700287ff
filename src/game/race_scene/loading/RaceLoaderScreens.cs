/*
 * Supplies the screens that are spawned by prefab path when a race is loaded or the network fails.
 * Register ties a builder to each path. A builder creates the elements, lays them out, adds the
 * loader component that holds references to those same elements, and ends in Finish, which gives
 * the screen its camera. The three race screens share CreateScreen for backdrop and shades, while
 * the network error screen needs no race and goes straight to Ui.Screen. Names, hints and stakes
 * start as empty texts, since the loaders fill them in later.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the screens that cover the ways into races and back.</summary>
internal static class RaceLoaderScreens
{
    /// <summary>
    /// One height for both badges and the stake between them, so that they stay in line on the
    /// versus screen.
    /// </summary>
    private const float AboveCars = 130;
    private const int MostStepsOfBoss = 3;

    public static void Register()
    {
        // The paths are the constants that RaceLoader.LoadMap chooses from, so a new race variant
        // with its own path needs an entry here as well.
        GameEngine.Resources.RegisterTemplate(RaceLoader.NormalPrefabPath, BuildNormal);
        GameEngine.Resources.RegisterTemplate(RaceLoader.VersusPrefabPath, BuildVersus);
        GameEngine.Resources.RegisterTemplate(RaceLoader.BossPrefabPath, BuildBoss);
        GameEngine.Resources.RegisterTemplate(NetworkErrorMenuLoader.PrefabPath, BuildNetworkError);
    }

    private static SceneObject BuildNormal()
    {
        var name = Ui.Text("", TextStyles.Display);
        var description = Ui.Text("", TextStyles.Body).Sized(620, Length.Hug);
        var info = RaceInfoDisplayGroup.Create();
        var foot = CreateFoot(out var tip);
        var opponent = MultiplayerOpponentBox.CreateLarge(out var opponentBox);
        var screen = CreateScreen(
            "RaceLoader",
            out var background,
            Ui.Surface(_ => Art.Fade(Palette.Night.WithAlpha(0.8f), Palette.Night.WithAlpha(0))).Sized(760, Length.Fill).At(Anchor.Left),
            opponent.At(Anchor.UpperRight, -Margin, -90),
            Ui.Column(18, name, description, Ui.Trace(420), info.Object.GetComponent<Element>()!).At(Anchor.UpperLeft, Margin, -90),
            foot);
        // The component gets the very elements that stand on the screen, so what it writes to them
        // shows up directly. The backdrop comes out of CreateScreen, which is why the screen is
        // built first.
        screen.Object.AddComponent(new NormalRaceLoader
        {
            background = background,
            raceNameDisplay = name,
            descriptionDisplay = description,
            infoDisplayGroup = info,
            multiplayerOpponentBox = opponentBox,
            tipDisplay = tip,
        });
        return Finish(screen);
    }

    private static SceneObject BuildVersus()
    {
        // The mirrored badge stands at the right edge with its picture on the outer side, so the
        // two name plates face each other.
        var (player, opponent) = (RacerInfoBadge.Create(isMirrored: false), RacerInfoBadge.Create(isMirrored: true));
        var stake = Ui.Text("", TextStyles.DisplayNumber);
        var foot = CreateFoot(out var tip);
        var screen = CreateScreen(
            "VersusRaceLoader",
            out var background,
            player.Object.GetComponent<Element>()!.At(Anchor.Left, Margin, AboveCars),
            opponent.Object.GetComponent<Element>()!.At(Anchor.Right, -Margin, AboveCars),
            Ui.Column(8, Ui.Icon("versus", 120), stake).Aligned(0.5f).At(Anchor.Center, 0, AboveCars),
            foot);
        // The stake is written through a TMProFontLabel added to the label's own object, because
        // the loader sets it with SetLabelText and not as plain text.
        screen.Object.AddComponent(new VersusRaceLoader
        {
            background = background,
            playerInfo = player,
            opponentInfo = opponent,
            stakeDisplay = stake.Object.AddComponent(new TMProFontLabel()),
            tipDisplay = tip,
        });
        return Finish(screen);
    }

    private static SceneObject BuildBoss()
    {
        var boss = BossStage.CreateFigure();
        var words = BossStage.CreateWords();
        var info = RaceInfoDisplayGroup.Create();
        var progress = TierBossProgressIndicator.Create();
        var steps = Ui.Steps(MostStepsOfBoss, out var checkboxes);
        checkboxes.startsLeft = true;
        // The busy sign and the race button share the lower right corner, and the loader receives
        // both. Move them together.
        var busy = Ui.Busy().At(Anchor.LowerRight, -Margin, 50);
        var button = Ui.Action("").LeadingOn().At(Anchor.LowerRight, -Margin, 36);
        button.Words.Localized("ui_race");
        var screen = CreateScreen(
            "BossRaceLoader",
            out var background,
            Ui.Surface(_ => Art.Fade(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.85f))).Sized(900, Length.Fill).At(Anchor.Right),
            boss,
            // His car stays free below the words.
            progress.Object.GetComponent<Element>()!.At(Anchor.UpperLeft, Margin, -32),
            Ui.Column(16, words.Head, info.Object.GetComponent<Element>()!, words.Bubble, steps)
                .Wide(BossStage.TextWidth).At(Anchor.UpperRight, -Margin, -Margin),
            busy,
            button);
        var loader = screen.Object.AddComponent(new BossRaceLoader
        {
            background = background,
            bossPic = boss,
            tierPic = words.Tier,
            raceNameDisplay = words.RaceName,
            bossNameDisplay = words.BossName,
            descriptionDisplay = words.Speech,
            speechBubble = words.Bubble,
            infoDisplayGroup = info,
            checkboxes = checkboxes,
            tierProgress = progress,
            raceButton = button,
            loadingSpinner = busy,
        });
        // Can only be wired once the loader exists, since the action is its own method. Pressing
        // the button destroys the loader and fires LoaderHidden.
        button.Object.AddComponent(new ZLT.Button()).SetAction(loader.HideAction);
        // Finish has to come before the touch controller, which looks among the screen's children
        // for the camera that Finish adds.
        var item = Finish(screen);
        // The cast covers the whole product, so the distance is doubled first and any fraction is
        // dropped after that.
        new SceneObject("touches", screen.Transform).AddComponent(new STouchSCamController
        {
            cam = item.GetComponentInChildren<Camera>(includeInactive: true),
            distance = (int)(2 * ScreenCamera.Distance),
            layerMask = Layers.Mask(Layers.RaceLoader),
        });
        return item;
    }

    private static SceneObject BuildNetworkError()
    {
        // The empty id leaves the note under the tip blank, as no race is being loaded.
        var foot = CreateFoot(out var tip, "");
        var screen = Ui.Screen("NetworkErrorMenuLoader", Ui.Icon("offline", 120, Palette.Soft).At(Anchor.Center, 0, 60), foot);
        screen.Object.AddComponent(new NetworkErrorMenuLoader { tipDisplay = tip });
        return Finish(screen);
    }

    private static Pile CreateScreen(string name, out LoaderBackdrop background, params ReadOnlySpan<Element> parts)
    {
        var race = Race.current?.raceData;
        // Follows the same rule as RaceLoader.ContinueLoad, so that the backdrop matches the map
        // being loaded; change both together. Override 2 with tier 4 gives 2, override 0 gives 4,
        // and no current race gives 1.
        var mapTier = race is { mapTierOverride: > 0 } ? race.mapTierOverride : race?.Tier ?? 1;
        // The words stand above and below the cars.
        var top = Ui.Surface(_ => Art.FadeDown(Palette.Night.WithAlpha(0.96f), Palette.Night.WithAlpha(0))).Sized(Length.Fill, 540).At(Anchor.Top);
        var foot = Ui.Surface(_ => Art.FadeDown(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.9f))).Sized(Length.Fill, 240).At(Anchor.Bottom);
        // The order matters: backdrop first, then the two shades, then the caller's parts, so that
        // words lie over the shades and not under them.
        return Ui.Screen(name, [LoaderBackdrop.Create(mapTier, out background), top, foot, .. parts]);
    }

    /// <summary>A hint, and the sign that the game is busy.</summary>
    private static Stack CreateFoot(out Label tip, string noteId = "race_loading")
    {
        tip = Ui.Text("", TextStyles.Text.Sized(30));
        var note = Ui.Text("", TextStyles.Label.Sized(24));
        if (noteId != "")
        {
            note.Localized(noteId);
        }
        // The text column takes all the width that is left, which pushes the busy sign to the end
        // of the row.
        return Ui.Row(24, Ui.Column(10, tip, note).Wide(Length.Fill), Ui.Busy())
            .Sized(Length.Fill, Length.Hug).Padded((Margin, 36)).At(Anchor.Bottom);
    }

    private static SceneObject Finish(Pile screen)
    {
        ScreenCamera.Add(screen.Transform);
        return screen.Object;
    }
}
