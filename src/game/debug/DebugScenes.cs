/*
 * Registers three scenes for developers and builds their objects in code. Register only ties names
 * to build methods, and each of these starts with a camera. The prototype race is drawn with boxes
 * on a straight line above two result rows, for which CreateResult and AddBox supply the parts.
 * The simulator scene holds two debug panels, and the letters scene hands a list of characters to
 * a parser.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;
using ZLT.Localization.Support;

namespace VortaRun.Game;

/// <summary>The scenes in which developers look at the simulation; nothing in the game leads to them.</summary>
public static class DebugScenes
{
    public const string ProtoRace = "ProtoRace";
    public const string Simulator = "GameSimulator";
    public const string Letters = "FontLetters";

    /// <summary>
    /// The ends of the drawn road, 1120 units apart; the quarter mile mark lies midway, at (-560 +
    /// 560) / 2 = 0.
    /// </summary>
    private const float StartX = -560;
    private const float HalfMileX = 560;

    public static void Register()
    {
        GameEngine.Scenes.Register(new Scene(ProtoRace, BuildProtoRace));
        GameEngine.Scenes.Register(new Scene(Simulator, BuildSimulator));
        GameEngine.Scenes.Register(new Scene(Letters, BuildLetters));
    }

    private static void BuildProtoRace()
    {
        MenuCamera.Create(Palette.Asphalt);
        // Each call gives two things: the row to lay out on the screen, and through the out
        // parameter the component that ProtoRace gets to fill. The player comes first here, in
        // results and in carMocks, so keep the orders alike.
        var (player, opponent) = (CreateResult(Palette.Act, out var playerResult), CreateResult(Palette.Soft, out var opponentResult));
        Ui.Screen("results", Ui.Column(24, player, opponent).At(Anchor.Bottom, 0, 40)).Object.SetActive(true);
        new SceneObject("race").AddComponent(new ProtoRace
        {
            results = [playerResult, opponentResult],
            startObject = AddBox("start", StartX, 0, new Vector2(4, 240), Palette.Headlight),
            quarterObject = AddBox("quarter mile", (StartX + HalfMileX) / 2, 0, new Vector2(4, 240), Palette.Headlight),
            halfObject = AddBox("half mile", HalfMileX, 0, new Vector2(4, 240), Palette.Headlight),
            carMocks =
            [
                AddBox("player", StartX, 60, new Vector2(40, 16), Palette.Act),
                AddBox("opponent", StartX, -60, new Vector2(40, 16), Palette.Soft),
            ],
        });
    }

    private static void BuildSimulator()
    {
        MenuCamera.Create(Palette.Asphalt);
        var panels = new SceneObject("panels");
        panels.AddComponent<GameSimulatorGUI>();
        panels.AddComponent<SimOptimizationDebug>();
    }

    /// <summary>Logs the letters that the fonts need for the texts of all languages.</summary>
    private static void BuildLetters()
    {
        MenuCamera.Create(Palette.Asphalt);
        // Goes by runes rather than chars, so a character made of a surrogate pair counts as one
        // letter. Distinct and Order leave each letter once, by code point: the texts "BA" and
        // "AB" give the lines "65: A" and "66: B".
        var letters = LocalizationManager.GetAllTexts().SelectMany(text => text.EnumerateRunes()).Distinct().Order();
        new SceneObject("letters").AddComponent(
            new FontUnicodeParser { textAsset = string.Join('\n', letters.Select(letter => $"{letter.Value}: {letter}")) });
    }

    /// <summary>A driver's time beside an arrow that grows with the way.</summary>
    private static Stack CreateResult(Color color, out ResultsPlayerDisplay display)
    {
        // The arrow gets Height as its least width and Width as its greatest. It starts at -Width
        // / 2 = -350, so at its full 700 it reaches from -350 to 350 in the room.
        const float Width = 700, Height = 20;
        var (sign, time, place) = (Ui.Icon("finish", 40, color), Ui.Text("", TextStyles.Head), Ui.Text("", TextStyles.Label));
        var room = Ui.Space(Width, 40);
        var (block, tip) = (new SceneObject("block", room.Transform), new SceneObject("tip", room.Transform));
        var bar = new SceneObject("bar", block.Transform);
        // The bar is one unit wide and moved half a unit to the right, so it covers 0 to 1 within
        // its block. Scaling the block in x then makes the bar grow from its left end only: a
        // scale of 300 covers 0 to 300.
        bar.Transform.LocalPosition = new Vector3(0.5f, 0, 0);
        bar.AddComponent(new SpriteRenderer(Art.White) { Size = new Vector2(1, Height), Color = color });
        tip.AddComponent(new SpriteRenderer(Art.White) { Size = new Vector2(Height), Color = color });
        // A square turned by 45 degrees stands on its corner, which gives the bar a pointed end.
        tip.Transform.LocalEulerAngles = new Vector3(0, 0, 45);
        display = room.Object.AddComponent(new ResultsPlayerDisplay
        {
            arrow = room.Object.AddComponent(new ResultsArrow
            {
                mainBlock = block.Transform,
                arrowBlock = tip.Transform,
                arrowWidth = Height,
                minWidth = Height,
                maxWidth = Width,
                start = -Width / 2,
            }),
            timeDisplay = time,
            resultDisplay = place.Object.AddComponent(new LocalizedLabel()),
            pic = sign,
        });
        return Ui.Row(20, sign, room, Ui.Column(0, time, place).Wide(160));
    }

    private static SceneObject AddBox(string name, float x, float y, Vector2 size, Color color)
    {
        var box = new SceneObject(name);
        box.Transform.Position = new Vector3(x, y, 0);
        box.AddComponent(new SpriteRenderer(Art.White) { Size = size, Color = color });
        return box;
    }
}
