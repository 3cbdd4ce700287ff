/*
 * Builds the whole object of an advertisement and hands it back as a running AdDialog. Build picks
 * a campaign, makes the shots, labels and buttons, gives them to the dialog and lays them out
 * under one root with its own camera. From then on AdDialog switches the shots and fills in the
 * reward text and the bar, and its end sends the answer to the closed callback.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Draws the advertisements of makers that exist in the game's world alone.</summary>
internal static class AdDialogBuilder
{
    private const int ShotCount = 3;
    /// <summary>
    /// Lower than the depth of ServiceDialogBuilder, so a service dialog opened meanwhile, such as
    /// the notice for a web page, lies in front of the advertisement.
    /// </summary>
    private const float TopDepth = 190;

    /// <summary>Away from all scenes and other dialogs, so that only the advertisement's own camera sees it.</summary>
    private static readonly Vector3 Place = new(0, 30000, 0);

    private static readonly Vector2 WholeScreen = new(4000, 1000);

    private static readonly Campaign[] Campaigns =
    [
        new("Brammock", "tires", Palette.TierLight(1)),
        new("Kelvane", "nitro", Palette.TierLight(4)),
        new("Ostrell", "turbo", Palette.TierLight(3)),
    ];

    public static AdDialog Build(AdScreen screen, Action<ServiceScreenAnswer> closed)
    {
        // The campaigns take turns by the screen's number: with three of them, number 4 gives
        // index 1, the second entry.
        var campaign = Campaigns[screen.Number % Campaigns.Length];
        var root = new SceneObject("AdDialog");
        root.Transform.Position = Place;
        var ground = new SceneObject("ground", root.Transform);
        ground.AddComponent(new SpriteRenderer(Art.White) { Size = WholeScreen, Color = Palette.Night });
        ground.AddComponent(new BoxCollider { Size = new Vector3(WholeScreen, 1) });
        ground.AddComponent<PointerTarget>();

        // An advertisement says its last word at once, a video works up to it.
        var shots = Enumerable.Range(screen.IsRewarded ? 1 : ShotCount, screen.IsRewarded ? ShotCount : 1)
            .Select(number => BuildShot(campaign, number)).ToArray();
        var reward = Ui.Text("", TextStyles.Head.In(Palette.Video).Running());
        // With a video it starts hidden, and AdDialog.Show brings it up once the time has run;
        // without one it is there from the start, as Show leaves it alone.
        var collect = Ui.Button(ButtonColor.Orange, "").Saying(screen.IsRewarded ? "ui_collect" : "ui_continue").Sized(300, 76).Hidden(screen.IsRewarded);
        var more = Ui.Button(ButtonColor.Grey, "").Saying("ad_more").Sized(300, 76).ForMoney();
        var close = Ui.SquareButton("close");
        var progress = Ui.Bar(6, Palette.Video, out var bar).Hidden(!screen.IsRewarded);

        var dialog = new AdDialog
        {
            Screen = screen,
            Closed = closed,
            Shots = shots,
            Lights = new AdLights(root.Transform, campaign.Light),
            RewardText = reward,
            CloseButton = close,
            CollectButton = collect,
            Progress = bar,
        };
        var sign = Ui.Over(Ui.Round(6, Color.White.WithAlpha(0.12f)), Ui.Text("", TextStyles.Label).Localized("ad_sign").Padded((14, 4)));
        var content = Ui.Screen(
            "advertisement",
            [
                .. shots,
                sign.At(Anchor.UpperLeft, 32, -32),
                Ui.Row(20, reward, close).At(Anchor.UpperRight, -32, -32),
                Ui.Row(20, more, collect).At(Anchor.LowerLeft, 80, 84),
                progress.At(Anchor.Bottom, 0, 0),
            ]);
        content.Transform.SetParent(root.Transform);
        // In front of the ground at 0 and of the passing lights at -0.5.
        content.Transform.LocalPosition = new Vector3(0, 0, -1);
        // Both buttons only destroy the dialog. Whether the reward is earned is decided in its
        // OnDestroyed by the time played, so the close button gives it too after the end of a
        // video.
        close.Clicks(dialog.EscapeButtonAction);
        collect.Clicks(dialog.EscapeButtonAction);
        more.Clicks(() =>
        {
            screen.Clicked();
            GameEngine.Pages.Open($"https://{WebAddress.StandInHost}/{campaign.Maker.ToLowerInvariant()}");
        });
        // Added only when shots, texts and bar exist, because its OnCreated shows the first state
        // through them.
        root.AddComponent(dialog);
        ScreenCamera.Add(root.Transform).Depth = TopDepth;
        root.Persist();
        return dialog;
    }

    /// <summary>The part in its own light on the right, what it is worth on the left.</summary>
    private static Pile BuildShot(Campaign campaign, int number)
    {
        // Measured from the right edge: on a wide screen the middle of the part is at 110 + 235 =
        // 345, and both glows are shifted to share it. The 100 taken off the room is the left
        // margin of 80 and a gap of 20.
        var (size, edge) = ScreenLayout.IsWide ? (470f, 110f) : (400f, 30f);
        var middle = edge + (size / 2);
        var room = ScreenLayout.VisibleSize.X - edge - size - 100;
        // Shots 1, 2 and 3 show the pictures 1, 3 and 5 of the part, while the words below use the
        // shot's own number.
        var part = PartPictures.Find($"{campaign.Part}_{(2 * number) - 1}");
        var words = Ui.Column(
            14,
            Ui.Text(campaign.Maker, TextStyles.Won.In(campaign.Light)),
            Ui.Text("", TextStyles.Display.Sized(ScreenLayout.IsWide ? 76 : 60) with { Fit = TextFit.Wrap }).Localized($"ad_{campaign.Part}_{number}").Wide(room));
        return Ui.Over(
            Ui.Picture(Art.Glow(campaign.Light), 1000, 1000, Color.White.WithAlpha(0.6f)).At(Anchor.Right, 500 - middle, 20),
            Ui.Picture(Art.Glow(campaign.Light), 700, 700).Flat(0.14f).At(Anchor.Right, 350 - middle, -250),
            Ui.Picture(part, size, size).At(Anchor.Right, -edge, 20),
            words.At(Anchor.Left, 80, 40)).Sized(Length.Fill, Length.Fill);
    }

    private sealed record Campaign(string Maker, string Part, Color Light);
}
