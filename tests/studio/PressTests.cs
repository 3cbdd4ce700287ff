using System.Numerics;
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Scenarios;
using VortaRun.UI;

namespace VortaRun.Studio.Tests;

/// <summary>A hand goes through the gallery and presses all that is drawn for pressing.</summary>
public sealed class PressTests : GameFixture
{
    private static readonly Vector2 Nowhere = new(-100, -100);

    protected override string? PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    /// <summary>The game plays the same twice, so whatever looks different after a press comes from it.</summary>
    [Fact]
    public void Whatever_looks_pressable_does_something()
    {
        var known = new HashSet<string>();
        var dead = new List<string>();
        foreach (var (name, build) in Exhibits.All.Where(exhibit => !IsLeftOut(exhibit.Name)))
        {
            Show(name, build);
            if (GameEngine.Scenes.ActiveName != name)
            {
                // It leads on by itself.
                continue;
            }
            var invitations = Eyes.FindPressables()
                .FindAll(sight => IsInvitation(sight.Button) && known.Add(sight.Button.Object.Path + sight.Name));
            var untouched = invitations.Count > 0 ? PressAndSee(Nowhere) : [];
            foreach (var sight in invitations)
            {
                Show(name, build);
                if (PressAndSee(sight.Point).SequenceEqual(untouched) && !GameEngine.QuitRequested)
                {
                    dead.Add($"{name}: {sight.Name}, {sight.Button.Object.Path}");
                }
            }
        }
        Assert.Empty(dead);
    }

    protected override void RegisterResources() => GameSession.RegisterResources(Assets);

    /// <summary>Opens an exhibit for a new player.</summary>
    private void Show(string name, Action build)
    {
        GameEngine.Quit();
        if (Directory.Exists(Folders.Data))
        {
            Directory.Delete(Folders.Data, recursive: true);
        }
        RestartAfterKill();
        // No window takes what was drawn for it.
        Texture.BegunAhead.Clear();
        GameEngine.Scenes.Register(new Scene(name, build));
        GameEngine.Scenes.Load(name);
        Pass(3);
        ServiceDialogs.Register();
    }

    private static List<string> PressAndSee(Vector2 point)
    {
        Hand.PressAt(point);
        Pass(0.6f);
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

    /// <summary>Lets time pass in few frames, as nobody looks.</summary>
    private static void Pass(float seconds)
    {
        const float Frame = 0.05f;
        for (var time = 0f; time < seconds; time += Frame)
        {
            GameEngine.Frame(Frame);
        }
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
        ColorPickerElement color => !color.ring.Object.IsActive,
        ShopCard card => card.GetComponent<SpecialOfferItem>() is not { soldOut.Object.IsActive: true },
        _ when part.GetComponent<OnScreenKeyboardField>() is { } field => !field.IsTyping,
        _ when part.GetComponent<RankChooseItem>() is { } rank => rank.pic.Sprite != rank.control!.spritesOn[(int)rank.rank],
        _ => part.GetComponent<MenuButton>() != null || part.GetComponent<CanvasButton>() != null,
    };
}
