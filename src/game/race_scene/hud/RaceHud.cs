/*
 * Assembles the whole race display and returns the RaceUI that runs it. Build first creates the
 * camera, the touch input and the separate parts, then places them on one screen, and then hands
 * them to RaceUI. Objects that need each other are connected after that, because RaceUI must exist
 * before the pause window, the lessons and the buttons can refer to it. As the last step the whole
 * tree is moved to the UI layer, which the camera and the touch input are limited to.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the race display: the dial in the middle, the thumbs' buttons beside it, the race above.</summary>
internal static class RaceHud
{
    private const float CameraDistance = 1000;
    private const float ThumbHeight = 138;
    private const float ThumbMargin = 122;

    public static RaceUI Build(MapLook look)
    {
        var camera = CreateCamera();
        var input = new SceneObject("touches").AddComponent(new MTouchSCamController
        {
            cam = camera,
            distance = (int)(2 * CameraDistance),
            layerMask = Layers.Mask(Layers.UI),
        });
        var (dial, clock) = DialBuilder.Create();
        var (shift, gearUp, gearUpKey) = ThumbButtons.CreateShift();
        var (pad, throttle) = ThumbButtons.CreateThrottle();
        var (nitro, nitroButton, nitroClock) = ThumbButtons.CreateNitro();
        var (player, playerBar) = ProgressLines.CreatePlayer();
        var (opponent, opponentBar) = ProgressLines.CreateOpponent();
        // Stays hidden unless RaceUI.Init finds a race between players.
        var bars = Ui.Column(8, MultiplayerOpponentBox.CreateSmall(out var playerBox), MultiplayerOpponentBox.CreateSmall(out var opponentBox)).Hidden();
        var time = new SceneObject("time").AddComponent(new RunningTime { Style = TextStyles.Won.Sized(56) });
        var pause = Ui.Over(Ui.Round(10, Palette.Night.WithAlpha(0.6f)), Ui.Icon("pause", 30)).Sized(56, 56).Named("pause");
        var boosted = Ui.Tag("boost", "+5 %", Palette.Act, 28).Hidden();
        var noPause = Ui.Over(Ui.Round(10, Palette.Night.WithAlpha(0.8f)), Ui.Text("", TextStyles.Text).Localized("race_no_pause").Padded((24, 12))).Hidden();
        var (lights, countdown) = RaceCountdown.Create();
        var skip = Ui.Space(Length.Fill, Length.Fill).Named("skip").Hidden();
        var pauseWindow = PauseScreen.Create();
        var prompts = TutorialScreen.Create();
        var (flash, black) = (CreateCover(Ui.Surface(_ => Flash)), CreateCover(Ui.Block(Color.Black, 0, 0)));
        var (left, right) = (CreateReflection(look.EdgeLeft, isLeft: true), CreateReflection(look.EdgeRight, isLeft: false));
        var nitroKey = HudParts.KeyCap("N");
        var finish = FinishDisplay.Create(out var finishPlace);
        // Places on screen are given by anchor and offset. Things that share a spot, such as the
        // throttle and the shift button, are told apart by their z position and by which of them
        // is active.
        var screen = Ui.Screen(
            "RaceHud",
            left.At(Anchor.Left),
            right.At(Anchor.Right),
            finishPlace.At(Anchor.Left),
            Ui.Surface(_ => Shade).Sized(Length.Fill, 190).At(Anchor.Top),
            Hold(time).At(Anchor.UpperLeft, Margin, -54),
            boosted.At(Anchor.UpperLeft, Margin, -92),
            player,
            opponent,
            bars.At(Anchor.UpperRight, -Margin, -100),
            pause.At(Anchor.UpperRight, -Margin, -24),
            lights.At(Anchor.Center, 0, 170),
            dial.At(Anchor.Bottom, 0, 122 - (HudArt.DialSize / 2)),
            nitro.At(Anchor.LowerLeft, ThumbMargin - 90, ThumbHeight - 90),
            shift.At(Anchor.LowerRight, 100 - ThumbMargin, ThumbHeight - 100),
            pad.At(Anchor.LowerRight, 100 - ThumbMargin, ThumbHeight - 100),
            nitroKey.At(Anchor.LowerLeft, ThumbMargin - 15, 8),
            noPause.At(Anchor.Top, 0, -150),
            skip,
            prompts.Object.GetComponent<Element>()!,
            pauseWindow.Object.GetComponent<Element>()!,
            flash,
            black);
        var lessons = screen.Object.AddComponent(new RaceLessons { tutorialElements = prompts });
        var ui = screen.Object.AddComponent(new RaceUI
        {
            input = input,
            camera = camera,
            throttle = throttle,
            gearUp = gearUp,
            nitroButton = nitroButton,
            pauseButton = pause.Object,
            skipIntroCollider = skip.Object,
            clock = clock,
            nitroClock = nitroClock,
            playerProgressBar = playerBar,
            opponentProgressBar = opponentBar,
            multiplayerBars = bars,
            playerBox = playerBox,
            opponentBox = opponentBox,
            gearUpKey = gearUpKey,
            timeDisplay = time,
            countdown = countdown,
            pauseWindow = pauseWindow,
            noPause = noPause.Object,
            boostedPanel = boosted.Object,
            lessons = lessons,
            townReflectionObjects = [left, right],
            drivingParts = [dial, nitro, nitroKey, shift, pad],
            finishDisplay = finish,
            covers = new PictureCovers(flash, black),
        });
        // The required members were set while RaceUI was being created; these links go the other
        // way and could not be made before it existed.
        input.pedal = throttle;
        pauseWindow.control = ui;
        lessons.ui = ui;
        gearUp.SetAction(ui.GearUpAction);
        nitroButton.SetAction(ui.NitroAction);
        pause.Object.AddComponent(new RaceUIButton()).SetAction(ui.PauseAction);
        skip.Object.AddComponent(new MultiTouchButton()).SetAction(ui.SkipIntroAction);
        // Wider than the 56 units of the drawing, so that a press slightly beside the sign still
        // counts.
        pause.Object.AddComponent(new BoxCollider { Size = new Vector3(70, 70, 1) });
        // Larger than the screen, so that a touch anywhere skips the intro while this object is
        // active.
        skip.Object.AddComponent(new BoxCollider { Size = new Vector3(4000, 2000, 1) });
        // Nearer to the camera than the other buttons, including a throttle at -10, so the skip
        // area takes the touch first.
        skip.Transform.LocalPosition = new Vector3(0, 0, -20);
        // Must stay behind everything that adds objects to the screen: what is added later keeps
        // its own layer, and the camera and the touch input would pass it by.
        screen.Object.SetLayerInSubtree(Layers.UI);
        return ui;
    }

    private static Sprite Shade => Art.Drawing("hud shade", 8, 150, () => """
        <defs><linearGradient id="t" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#06080B" stop-opacity=".92"/><stop offset=".5" stop-color="#06080B" stop-opacity=".6"/><stop offset="1" stop-color="#06080B" stop-opacity="0"/></linearGradient></defs>
        <rect width="8" height="150" fill="url(#t)"/>
        """);

    private static Camera CreateCamera()
    {
        var camera = new SceneObject("HudCamera").AddComponent(new Camera
        {
            IsOrthographic = true,
            HalfHeight = ScreenLayout.HalfHeight,
            Near = 1,
            Far = 2 * CameraDistance,
            Depth = 10,
            LayerMask = Layers.Mask(Layers.UI),
            Background = CameraBackground.DepthOnly,
        });
        // With Near 1 and Far 2000 the camera shows z from -999 to 1000, which leaves room for the
        // parts moved forward to -10, -20 and -100.
        camera.Transform.Position = new Vector3(0, 0, -CameraDistance);
        return camera;
    }

    private static Surface CreateReflection(string color, bool isLeft)
    {
        // The far end has the same colour with zero alpha, so the light fades out without changing
        // its hue.
        var (light, none) = (Color.Hex(color), Color.Hex(color).WithAlpha(0));
        var reflection = Ui.Surface(_ => isLeft ? Art.Fade(light, none) : Art.Fade(none, light)).Sized(280, Length.Fill);
        // Invisible at rest; RaceUI raises this alpha with the speed of the car.
        reflection.Color = Color.White.WithAlpha(0);
        return reflection;
    }

    // Even in the brightest moment the player sees who crosses the line first.
    private static Sprite Flash => Art.Drawing("flash", 8, 8, () => """<rect width="8" height="8" fill="#fff" opacity=".5"/>""");

    private static Surface CreateCover(Surface surface)
    {
        var cover = surface.Sized(Length.Fill, Length.Fill).Hidden();
        // In front of all other parts placed here, so that a flash or a fade covers them too.
        cover.Transform.LocalPosition = new Vector3(0, 0, -100);
        return cover;
    }

    /// <summary>Gives something that moves by itself a fixed place in the layout.</summary>
    private static Pile Hold(Component part)
    {
        // The place has no size of its own; the part hangs on it and moves along when the layout
        // puts the place somewhere.
        var place = Ui.Space(0, 0);
        part.Transform.SetParent(place.Transform);
        return place;
    }
}
