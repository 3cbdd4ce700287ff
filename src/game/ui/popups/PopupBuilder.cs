/*
 * Register gives the resource system one build function for each popup path and each button
 * variant. The build methods create a popup component, let AddTitle and AddBody fill in its
 * labels, and leave it to Assemble to join backdrop, body and panel under one root. The popup
 * object is the shared state on this path: each step stores in it the parts that later steps use,
 * such as bodyGroup. BuildQuitPopup stands apart, as it returns a finished object for a given
 * menu.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.LiveOps;
using VortaRun.Game.Store;
using ZLT.Localization;

namespace VortaRun.Game.UI;

/// <summary>Builds the templates of all popups.</summary>
public static class PopupBuilder
{
    private const float Width = 940;
    private const float Height = 400;
    private const float CharacterWidth = 960;
    private const float CharacterHeight = 336;

    /// <summary>From the middle of the panel to that of its buttons.</summary>
    private const float ButtonsBelow = 124;

    /// <summary>
    /// Used for both the picture and the collider of the backdrop, so the dimmed area and the area
    /// that catches touches stay the same.
    /// </summary>
    private static readonly Vector2 Screen = new(4000, 1000);

    private static readonly Func<float, Sprite> Panel = Art.Surface("popup", 14, Palette.Window, Palette.Window, 0.3f);

    private static readonly TextStyle Title = TextStyles.Title.Sized(58).Centered() with { Fit = TextFit.Wrap, MaxLines = 1 };

    private static readonly TextStyle Body = TextStyles.Body.Sized(32).Centered();

    public static void Register()
    {
        // The popup is created inside the lambda, so each build gets a component of its own.
        Template(PopupManager.NormalPopupPath, () => Build(new Popup()));
        Template(PopupManager.NoNetPopupPath, () => Build(new Popup()));
        Template(PopupManager.TradeBlueprintsPath, () => Build(new Popup()));
        Template(PopupManager.DeliveryPath, () => Build(new Popup()));
        // The two character popups differ only in the spacing, which becomes the width of a
        // button.
        Template(PopupManager.CharacterPopupPath, () => BuildWithCharacter(spacing: 268));
        Template(PopupManager.CharacterBigPopupPath, () => BuildWithCharacter(spacing: 216));
        Template(PopupManager.NoFundsPopupPath, BuildNoFunds);
        Template(PopupManager.RestartEventRacePopupPath, BuildRestart);
        // Goes through the enum itself, so a new variant gets a template without a change here;
        // BuildButton must be able to handle it.
        foreach (var variant in Enum.GetValues<PopupButton.Variant>())
        {
            Template(PopupButton.GetTemplatePath(variant), () => BuildButton(variant));
        }
    }

    /// <summary>Builds the question whether to leave the game.</summary>
    public static SceneObject BuildQuitPopup(MenuControl menu)
    {
        var root = new SceneObject("QuitConfirm");
        root.Transform.LocalPosition = new Vector3(0, 0, -290);
        AddBackdrop(root);
        var panel = Ui.Over(
            Ui.Surface(Panel),
            Ui.Column(
                40,
                Ui.Text("", TextStyles.Title).Localized("ui_quit_question"),
                Ui.Row(
                    20,
                    Ui.Button(ButtonColor.Grey, "").Saying("popup_no").Calls(menu.QuitCancelledAction),
                    Ui.Button(ButtonColor.Orange, "").Saying("ui_quit").Calls(menu.QuitConfirmedAction)))
            .Aligned(0.5f)).Sized(640, 280);
        panel.Object.AddComponent<ScreenLayout>();
        panel.Transform.SetParent(root.Transform);
        panel.Transform.LocalPosition = new Vector3(0, 0, -1);
        // Handed back hidden; whoever asks the question has to activate it.
        root.SetActive(false);
        return root;
    }

    private static void Template(string path, Func<SceneObject> build) => GameEngine.Resources.RegisterTemplate(path, build);

    /// <summary>
    /// The texts are 120 narrower than the panel: 820 at the default width and 880 for the 1000 of
    /// the popup about missing funds. The height is always the same.
    /// </summary>
    private static SceneObject Build(Popup popup, float width = Width)
    {
        popup.buttonPivot = new Vector2(0, -ButtonsBelow);
        var texts = Ui.Column(16, AddTitle(popup), AddBody(popup)).Aligned(0.5f).Sized(width - 120, Length.Hug);
        return Assemble(popup, Ui.Over(Ui.Surface(Panel), texts.At(Anchor.Center, 0, 50)).Sized(width, Height));
    }

    private static SceneObject BuildWithCharacter(float spacing)
    {
        // Texts and buttons share this shift to the right. Texts 600 wide around 140 begin at
        // -160, which leaves the left side to the character at -306.
        const float MiddleOfTexts = 140;
        var popup = new CharacterPopup { buttonPivot = new Vector2(MiddleOfTexts, -102), buttonWidth = spacing };
        var texts = Ui.Column(10, AddTitle(popup), AddBody(popup)).Aligned(0.5f).Sized(600, Length.Hug);
        var root = Assemble(
            popup, Ui.Over(Ui.Surface(Panel), texts.At(Anchor.Center, MiddleOfTexts, 62)).Sized(CharacterWidth, CharacterHeight));
        var picture = new SceneObject("pic", popup.bodyGroup);
        picture.Transform.LocalPosition = new Vector3(-306, 98, -1);
        // Has no sprite yet; the popup keeps the renderer so that a character can be set later.
        popup.pic = picture.AddComponent<SpriteRenderer>();
        return root;
    }

    private static SceneObject BuildNoFunds()
    {
        var popup = new NoFundsPopup { buttonWidth = 240 };
        // Must come before the icons and the costs, because Put hangs them on bodyGroup, which is
        // null until Assemble has run.
        var root = Build(popup, width: 1000);
        // The pictures are stored in the order cash, gold, chips and all lie on the same spot. The
        // spread runs the Select at once, so they are already in place when the costs label is
        // made.
        popup.currencyPictures = [.. new[] { "cash", "gold", "chips" }.Select(Icon)];
        popup.costsText = Ui.Text("", TextStyles.Won).Object.AddComponent<TMProFontLabel>();
        Put(popup.costsText.Object, 0, 0);
        return root;

        SceneObject Icon(string name)
        {
            var icon = Ui.Icon(name, 72).Object;
            Put(icon, -420, 130);
            return icon;
        }

        void Put(SceneObject part, float x, float y)
        {
            part.AddComponent<ScreenLayout>();
            part.Transform.SetParent(popup.bodyGroup);
            part.Transform.LocalPosition = new Vector3(x, y, -1);
        }
    }

    private static SceneObject BuildRestart()
    {
        var popup = new RestartEventRacePopup();
        var root = Build(popup);
        // The label exists only because Build has called AddTitle, so this line cannot move above
        // it.
        popup.labelDisplay!.localizationId = "popup_are_you_sure";
        return root;
    }

    private static Label AddTitle(Popup popup)
    {
        var label = Ui.Text("", Title);
        // The text is empty here; the component kept in the popup is the handle through which the
        // title is set later.
        popup.labelDisplay = label.Object.AddComponent(new TMProLocalizedLabel());
        return label.Sized(Length.Fill, Length.Hug);
    }

    private static Label AddBody(Popup popup)
    {
        var label = Ui.Text("", Body);
        popup.bodyDisplay = label.Object.AddComponent(new TMProLocalizedLabel());
        return label.Sized(Length.Fill, Length.Hug);
    }

    /// <summary>Puts the panel on a backdrop that closes the whole up.</summary>
    private static SceneObject Assemble(Popup popup, Element panel)
    {
        var root = new SceneObject("Popup");
        popup.background = AddBackdrop(root);
        popup.bodyGroup = new SceneObject("body", root.Transform).Transform;
        popup.bodyGroup.LocalPosition = new Vector3(0, 0, -1);
        panel.Object.AddComponent<ScreenLayout>();
        panel.Transform.SetParent(popup.bodyGroup);
        // Attached once background, body and panel are in place, so whatever runs on attaching
        // finds them. Fields set by the callers after Assemble, such as pic, are still empty at
        // that moment.
        root.AddComponent(popup);
        return root;
    }

    /// <summary>Dims what lies behind and keeps touches from it.</summary>
    private static SpriteRenderer AddBackdrop(SceneObject root)
    {
        var backdrop = new SceneObject("backdrop", root.Transform);
        backdrop.AddComponent(new BoxCollider { Size = new Vector3(Screen, 1) });
        return backdrop.AddComponent(new SpriteRenderer(Art.White) { Size = Screen, Color = Palette.Night.WithAlpha(0.74f) });
    }

    private static SceneObject BuildButton(PopupButton.Variant variant)
    {
        var icon = variant switch
        {
            PopupButton.Variant.Delivery => "delivery",
            PopupButton.Variant.ADS => "video",
            _ => null,
        };
        // The cast relies on both enums giving the same numbers to matching entries; reordering
        // either one changes the colours of the buttons.
        var button = Ui.Button((ButtonColor)variant, "", icon).Sized(280, 72).Flashing();
        var behaviour = button.Object.AddComponent<PopupButton>();
        // A delivery button shows an amount and gets a plain font label, while the others get a
        // localized one. Only one of the two fields is set here, so code using the button has to
        // know its variant.
        if (variant == PopupButton.Variant.Delivery)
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
