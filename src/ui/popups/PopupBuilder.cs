/*
 * Registers a build function for each popup and button template under the path by which it is
 * spawned later. The popup builders first make the texts, which fills labelDisplay and
 * bodyDisplay, and then call Assemble, which creates the backdrop and bodyGroup and attaches the
 * popup. Whatever is added to bodyGroup, such as icons, prices or the character's picture, must
 * therefore come after Assemble. The layout numbers here have to agree with the row of buttons
 * that Popup.SetButtons computes from buttonPivot and buttonWidth.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Builds the templates of all popups and of their buttons.</summary>
public static class PopupBuilder
{
    private const float Width = 940;
    private const float Margin = 36;
    private const float ButtonHeight = 72;

    /// <summary>The lower edge stays in place; the panel grows upwards with its text.</summary>
    private const float Bottom = -150;

    private const float Room = 500;

    private static readonly TextStyle Title = TextStyles.Title.Sized(58).Centered() with { Fit = TextFit.Wrap, MaxLines = 1 };
    private static readonly TextStyle Body = TextStyles.Body.Sized(32).Centered();

    public static void Register()
    {
        Template(PopupManager.NormalPopupPath, () => Build(new Popup()));
        Template(PopupManager.NoNetPopupPath, () => Build(new Popup()));
        Template(PopupManager.TradeBlueprintsPath, () => Build(new Popup()));
        Template(PopupManager.DeliveryPath, () => Build(new Popup()));
        Template(PopupManager.CharacterPopupPath, () => BuildWithCharacter(buttonWidth: 268, figureScale: 1));
        // Sized for three buttons: around the middle at 140 they stand at -76, 140 and 356, each
        // 196 wide after the gap, so the row ends at 454, within the panel's edge at 480. At a
        // width of 268 it would end at 532.
        Template(PopupManager.CharacterBigPopupPath, () => BuildWithCharacter(buttonWidth: 216, figureScale: 0.8f));
        Template(PopupManager.NoFundsPopupPath, BuildNoFunds);
        Template(PopupManager.RestartEventRacePopupPath, BuildRestart);
        foreach (var variant in Enum.GetValues<PopupButtonVariant>())
        {
            // PopupButton.Create asks GetTemplatePath for the same path, so the two cannot drift
            // apart.
            Template(PopupButton.GetTemplatePath(variant), () => BuildButton(variant));
        }
    }

    private static void Template(string path, Func<SceneObject> build) => GameEngine.Resources.RegisterTemplate(path, build);

    /// <param name="roomAside">Left free by the texts, at their right.</param>
    private static SceneObject Build(Popup popup, float width = Width, float roomAside = 0)
    {
        // Gives -78, the middle of a button whose lower edge is one margin above the panel's. The
        // panel hangs at the bottom of a box 500 high centred on 100, which puts its lower edge at
        // -150 whatever the length of the text.
        popup.buttonPivot = new Vector2(0, Bottom + Margin + (ButtonHeight / 2));
        var panel = Ui.Over(Ui.Surface(PopupFrame.Panel), BuildTexts(popup, 16, roomAside))
            .Sized(width, Length.Hug)
            .Padded(0);
        return Assemble(popup, Ui.Over(panel.At(Anchor.Bottom)).Sized(width, Room), Bottom + (Room / 2));
    }

    /// <param name="figureScale">Three buttons leave less room for whoever speaks.</param>
    private static SceneObject BuildWithCharacter(float buttonWidth, float figureScale)
    {
        const float LeftOfFigure = -475;
        const float MiddleOfTexts = 140;
        const float Height = 336;
        var popup = new CharacterPopup { buttonPivot = new Vector2(MiddleOfTexts, -102), buttonWidth = buttonWidth };
        var texts = BuildTexts(popup, 10).Sized(460, Length.Hug).Padded(0).At(Anchor.Center, MiddleOfTexts, 62);
        // Fades out 446 from the left (174 + 272), just short of its width of 450, so it shows no
        // hard edge. It is drawn white, and CharacterPopup.SetPic gives it the character's colour.
        var light = Ui.Picture(DrawBacklight(), 450, Height).At(Anchor.Left);
        var root = Assemble(popup, Ui.Over(Ui.Surface(PopupFrame.Panel), light, texts).Sized(960, Height), 0);
        popup.light = light;
        var picture = new SceneObject("pic", popup.bodyGroup);
        // Both offsets grow with the scale, so the point 174 left of and 266 below the picture's
        // origin stays at -475 and on the panel's lower edge, -168, at either size. Depth 1 lies
        // between the panel at 2 and the buttons at 0.
        picture.Transform.LocalPosition = new Vector3(LeftOfFigure + (174 * figureScale), (266 * figureScale) - (Height / 2), 1);
        picture.Transform.LocalScale = new Vector3(figureScale);
        popup.pic = picture.AddComponent<SpriteRenderer>();
        return root;
    }

    /// <summary>Light that falls on the panel behind whoever speaks.</summary>
    private static Sprite DrawBacklight() => Art.Drawing("backlight", 450, 336, () => """
        <defs><radialGradient id="l" gradientUnits="userSpaceOnUse" cx="174" cy="164" r="272">
          <stop offset="0" stop-color="#fff" stop-opacity=".34"/><stop offset=".5" stop-color="#fff" stop-opacity=".22"/>
          <stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
        <path d="M450 1H14A14 14 0 0 0 0 14V322A14 14 0 0 0 14 336H450Z" fill="url(#l)"/>
        """);

    private static SceneObject BuildNoFunds()
    {
        const float AboveThirdButton = 303;
        const float RoomOfPack = 364;
        var popup = new NoFundsPopup { buttonWidth = 240 };
        // The texts end at 500 - 60 - 364 = 76, clear of the third button, which spans 193 to 413.
        // Build also sets buttonPivot, so the pivot can be moved only afterwards.
        var root = Build(popup, width: 1000, roomAside: RoomOfPack);
        // The third button stands apart, below what it buys.
        popup.buttonPivot.X = -62;
        // SwitchSprite compares the place in this array with the number of the NoFundsIapTypes
        // value, so the order must stay cash, gold, versus.
        popup.currencyPictures =
        [
            .. new[] { ("cash", Palette.Cash), ("gold", Palette.Gold), ("chips", Palette.Versus) }
                .Select(icon => Put(Ui.Icon(icon.Item1, 72, icon.Item2), AboveThirdButton, 92)),
        ];
        popup.amountText = PutText(AboveThirdButton, 32);
        popup.costsText = PutText(AboveThirdButton, Bottom + Margin + ButtonHeight + 28);
        return root;

        TMProFontLabel PutText(float x, float y) => Put(Ui.Text("", TextStyles.Head), x, y).AddComponent<TMProFontLabel>();

        SceneObject Put(Element part, float x, float y)
        {
            PopupFrame.Put(part, popup.bodyGroup!, new Vector3(x, y, 0));
            return part.Object;
        }
    }

    private static SceneObject BuildRestart()
    {
        var popup = new RestartEventRacePopup();
        var root = Build(popup);
        // The texts are set in the template because CreateRestartEventRaceForGoldPopup sets only
        // the buttons.
        popup.labelDisplay!.localizationId = "popup_are_you_sure";
        popup.bodyDisplay!.localizationId = "pause_restart_question";
        PopupFrame.Put(Ui.Icon("gold", 96, Palette.Gold), popup.bodyGroup!, new Vector3(-365, 30, 0));
        return root;
    }

    /// <summary>
    /// The lower padding of 144 holds the button row with a margin above and below it, as the
    /// buttons are no part of this column.
    /// </summary>
    private static Stack BuildTexts(Popup popup, float gap, float roomAside = 0)
    {
        var title = Ui.Text("", Title).Sized(Length.Fill, Length.Hug);
        var body = Ui.Text("", Body).Sized(Length.Fill, Length.Hug);
        popup.labelDisplay = title.Object.AddComponent<TMProLocalizedLabel>();
        popup.bodyDisplay = body.Object.AddComponent<TMProLocalizedLabel>();
        return Ui.Column(gap, title, body)
            .Sized(Length.Fill, Length.Hug)
            .Padded(new Insets(60, Margin, 60 + roomAside, (2 * Margin) + ButtonHeight));
    }

    private static SceneObject Assemble(Popup popup, Element panel, float middle)
    {
        var root = new SceneObject("Popup");
        popup.background = PopupFrame.AddBackdrop(root);
        popup.bodyGroup = new SceneObject("body", root.Transform).Transform;
        // Puts the panel at -2 and the buttons at -4, both nearer than the backdrop. The backdrop
        // hangs on the root, so it stays in place while SetAnimated slides the body.
        popup.bodyGroup.LocalPosition = new Vector3(0, 0, -4);
        PopupFrame.Put(panel, popup.bodyGroup, new Vector3(0, middle, 2));
        root.AddComponent(popup);
        return root;
    }

    private static SceneObject BuildButton(PopupButtonVariant variant)
    {
        var icon = variant switch
        {
            PopupButtonVariant.Delivery => "delivery",
            PopupButtonVariant.ADS => "video",
            _ => null,
        };
        // The cast goes by number, so ButtonColor must keep the same values as PopupButtonVariant.
        // The width is provisional: Popup.SetButtons sets its own.
        var button = Ui.Button((ButtonColor)variant, "", icon).Sized(280, ButtonHeight).Flashing();
        var behaviour = button.Object.AddComponent<PopupButton>();
        if (variant == PopupButtonVariant.Delivery)
        {
            behaviour.amount = button.Words!.Object.AddComponent<TMProFontLabel>();
        }
        else
        {
            behaviour.label = button.Words!.Object.AddComponent<TMProLocalizedLabel>();
        }
        button.Object.AddComponent<ScreenLayout>();
        return button.Object;
    }
}
