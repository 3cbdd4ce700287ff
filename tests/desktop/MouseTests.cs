/*
 * Drives a real window with xdotool on a virtual screen of its own, and counts the frames that see
 * a press begin while the scene is kept slow. Press starts the screen and has CountPresses run
 * there. The game then runs until xdotool exits, which requests the quit and lets the count be
 * read.
 */
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public sealed class MouseTests
{
    [HandsFact]
    public void Where_pictures_are_slow_every_click_between_them_counts() => Assert.Equal(8, Press("click --repeat 8 --delay 330 1"));

    [HandsFact]
    public void Where_pictures_are_slow_a_key_pressed_between_them_counts() =>
        Assert.Equal(4, Press("key --delay 600 Return Return Return Return"));

    private static int Press(string moves)
    {
        var screen = TestDisplay.Start();
        var presses = 0;
        TestDisplay.Use(screen, () => presses = CountPresses(screen, moves));
        return presses;
    }

    private static int CountPresses(string screen, string moves)
    {
        using var game = new WindowedGame();
        var scene = new SceneObject("scene").AddComponent<SlowScene>();
        using var hand = Process.Start(
            new ProcessStartInfo("xdotool", $"mousemove 640 360 sleep 1 {moves} sleep 1") { Environment = { ["DISPLAY"] = screen } })!;
        hand.EnableRaisingEvents = true;
        hand.Exited += static (_, _) => GameEngine.RequestQuit();

        game.Host.Run();

        return scene.Presses;
    }

    private sealed class SlowScene : Component
    {
        private const int FramesInPicture = 12;

        private int frames;

        public int Presses { get; private set; }

        protected override void OnFrame()
        {
            frames++;
            if (frames % FramesInPicture == 0)
            {
                // Every twelfth frame sleeps 1000 * 12 / 60 = 200 ms, the time those twelve frames
                // stand for at 60 a second.
                Thread.Sleep(1000 * FramesInPicture / 60);
            }
            // A frame adds one at most, so two presses that begin in the same frame would count as
            // one.
            Presses += Input.Touches is [{ Phase: TouchPhase.Began }] || Input.WasPressed(Key.Enter) ? 1 : 0;
        }
    }
}
