/*
 * Presses what looks pressable in the exhibits and finds what does not react. Show builds an
 * exhibit afresh for a new player before each real press, and PressAndSee describes all renderers
 * as text afterwards. A description equal to that of a press on nothing means the part is dead.
 * IsInvitation decides which parts have to react at all. A second test looks at lessons, whose
 * ringed buttons must stand out with their words uncovered.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Scenarios;
using VortaRun.UI;

namespace VortaRun.Studio.Tests;

/// <summary>A hand goes through the gallery and presses all that is drawn for pressing.</summary>
public sealed class PressTests : GalleryFixture
{
    /// <summary>
    /// Serves as the comparison: such a press goes through the same steps and the same time as a
    /// real one.
    /// </summary>
    private static readonly Vector2 Nowhere = new(-100, -100);

    /// <summary>The game plays the same twice, so whatever looks different after a press comes from it.</summary>
    [Fact]
    public void Whatever_looks_pressable_does_something()
    {
        // Shared by all exhibits, so a part with the same path and name is tried only in the first
        // exhibit where it invites a press.
        var known = new HashSet<string>();
        var dead = new List<string>();
        foreach (var (name, build) in Exhibits.All.Where(exhibit => !IsLeftOut(exhibit.Name)))
        {
            Show(name, build, seconds: 3);
            if (GameEngine.Scenes.ActiveName != name)
            {
                // It leads on by itself.
                continue;
            }
            // The order matters: a part is remembered only if it invites a press here. One that is
            // disabled in this exhibit is therefore still tried in a later one where it is
            // enabled.
            var invitations = Eyes.FindPressables()
                .FindAll(sight => IsInvitation(sight.Button) && known.Add(sight.Button.Object.Path + sight.Name));
            // Pressed on the exhibit as just shown, after the same three seconds that precede each
            // real press below. Without invitations there is nothing to compare, and the time is
            // saved.
            var untouched = invitations.Count > 0 ? PressAndSee(Nowhere) : [];
            foreach (var sight in invitations)
            {
                Show(name, build, seconds: 3);
                // A request to quit counts as a reaction, even if the picture stays the same.
                if (PressAndSee(sight.Point).SequenceEqual(untouched) && !GameEngine.QuitRequested)
                {
                    dead.Add($"{name}: {sight.Name}, {sight.Button.Object.Path}");
                }
            }
        }
        Assert.Empty(dead);
    }

    [Fact]
    public void A_lesson_points_at_a_button_and_leaves_its_words_readable()
    {
        foreach (var (name, build) in LessonSheet.All)
        {
            Show(name, build, seconds: 3);
            var buttons = Eyes.FindButtons();
            var ringed = buttons.FindAll(sight => sight.Button.Object.GetComponentInChildren<PulsingRings>() != null);
            // The name stands on both sides of the comparison only so that a failure tells which
            // exhibit it was.
            Assert.All(ringed, sight => Assert.Equal((name, 3, false), (name, sight.Appeal, HasCoveredWords(sight.Button))));
        }
    }

    private static bool HasCoveredWords(Component button)
    {
        // Needs a button with rings; the caller passes only those.
        var rings = button.Object.GetComponentInChildren<PulsingRings>()!.Transform.Position;
        return button.Object.GetComponentsInChildren<Label>().Any(words =>
        {
            // The rings' centre is brought into the label's own space, where the label reaches
            // half its size to either side. Words 200 wide and 40 high count as covered if the
            // centre is less than 100 away across and less than 20 up or down.
            var way = Vector3.Abs(words.Transform.ToLocal(rings));
            return way.X < words.Size.X / 2 && way.Y < words.Size.Y / 2;
        });
    }

    private static List<string> PressAndSee(Vector2 point)
    {
        Hand.PressAt(point);
        // The same wait after each press keeps running animations at the same stage, so they do
        // not show up as differences.
        Pass(0.6f);
        // Position, text, colour, picture and size count as visible. A press that changes only
        // something else leaves these lines equal and is reported as dead.
        return
        [
            .. SceneObject.FindAll<Renderer>().Select(static item => $"{item.Transform.Position} " + item switch
            {
                TextRenderer text => $"{text.Text} {text.Color}",
                SpriteRenderer picture => $"{picture.Sprite?.Texture.Name} {picture.Color} {picture.ShownSize}",
                _ => item.Object.Name,
            }),
        ];
    }

    /// <summary>The kit's samples do nothing.</summary>
    private static bool IsLeftOut(string exhibit) => exhibit.StartsWith("kit-", StringComparison.Ordinal);

    /// <summary>What is chosen already, sold out or only a picture asks for no press, and a part waits to be dragged.</summary>
    private static bool IsInvitation(Component part) => part.GetComponent<MenuButton>() is not { IsEnabled: false } && part switch
    {
        ButtonElement button => button.State == ButtonState.Normal && !button.IsOutOfReach,
        ListRow row => row.State == RowState.Normal,
        Tab tab => tab.State == TabState.Normal,
        Toggle toggle => toggle.IsUsable,
        IconButton { Icon.Color.A: < 1 } => false,
        QuickUpgradesWindowItem level => level.clickable && level.Words.Color != Palette.Ink,
        UpgradeRow kind => !kind.Line.Object.IsActive,
        TierTab tier => !tier.Line.Object.IsActive,
        // A new car's moment ends by itself just then.
        _ when part.Object.GetComponentInParent<NewCarWindow>() != null => false,
        ColorPickerElement color => !color.ring.Object.IsActive,
        ShopCard card => card.GetComponent<SpecialOfferItem>() is not { soldOut.Object.IsActive: true },
        _ when part.GetComponent<OnScreenKeyboardField>() is { } field => !field.IsTyping,
        _ when part.GetComponent<RankChooseItem>() is { } rank => rank.pic.Sprite != rank.control!.spritesOn[(int)rank.rank],
        _ => part.GetComponent<MenuButton>() != null || part.GetComponent<CanvasButton>() != null,
    };
}
