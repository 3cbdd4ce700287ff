using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceSim;

/// <summary>The scenes in which developers look at the simulation; nothing in the game leads to them.</summary>
public static class DebugScenes
{
    public const string ProtoRace = "ProtoRace";
    public const string Simulator = "GameSimulator";

    private const float StartX = -560;
    private const float HalfMileX = 560;

    public static void Register()
    {
        GameEngine.Scenes.Register(new Scene(ProtoRace, BuildProtoRace));
        GameEngine.Scenes.Register(new Scene(Simulator, BuildSimulator));
    }

    private static void BuildProtoRace()
    {
        MenuCamera.Create(Palette.Asphalt);
        new SceneObject("race").AddComponent(new ProtoRace
        {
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

    private static SceneObject AddBox(string name, float x, float y, Vector2 size, Color color)
    {
        var box = new SceneObject(name);
        box.Transform.Position = new Vector3(x, y, 0);
        box.AddComponent(new SpriteRenderer(Art.White) { Size = size, Color = color });
        return box;
    }
}
