/*
 * Shows the start lights in step with the race clock. Create builds the picture and its sounds,
 * Play arms it with a clock and a callback, and OnFrame then compares that clock with the next
 * entry of countGroups. An entry that is due changes the picture, leaves a growing, fading echo
 * and plays its sound if it has one. After the last entry Finish calls the callback and hides the
 * object.
 */
using VortaRun.Engine;
using VortaRun.UI;
using static VortaRun.Game.HudParts;

namespace VortaRun.Game;

/// <summary>The start lights. They follow the clock of the race, so one that begins late catches up.</summary>
public sealed class RaceCountdown : Component
{
    private const float EchoTime = 0.5f;
    private const float EchoScale = 2;

    private int currentCount;
    private Action? onCompleteAction;
    private Func<int> timeGetter = () => 0;
    /// <summary>
    /// True from the start, so OnFrame leaves countGroups alone until Play has been called.
    /// </summary>
    private bool finished = true;

    public override int Order => 200;

    /// <summary>
    /// Must not be empty and must be sorted by time, since OnFrame looks only at the entry at
    /// currentCount.
    /// </summary>
    public required CountGroup[] countGroups { get; init; }

    public required SpriteRenderer display { get; init; }

    public static (Element, RaceCountdown) Create()
    {
        var place = Ui.Space(260, 88);
        var lights = Picture(HudArt.Lights(0, isGo: false)).Under(place.Transform);
        lights.Object.SetActive(false);
        var (tick, go) = (GameSounds.Add(place.Object, "Sounds/countdown"), GameSounds.Add(place.Object, "Sounds/countdown_go"));
        var countdown = lights.Object.AddComponent(new RaceCountdown
        {
            display = lights,
            countGroups =
            [
                new(HudArt.Lights(0, isGo: false), 0),
                new(HudArt.Lights(1, isGo: false), 750, tick),
                new(HudArt.Lights(2, isGo: false), 1500, tick),
                new(HudArt.Lights(3, isGo: false), 2250, tick),
                new(HudArt.Lights(3, isGo: true), 3000, go),
            ],
        });
        return (place, countdown);
    }

    public void Play(Action onComplete, Func<int> timeGetter)
    {
        Object.SetActive(true);
        currentCount = 0;
        onCompleteAction = onComplete;
        this.timeGetter = timeGetter;
        finished = false;
    }

    public bool IsPlaying() => !finished;

    public int GetRaceTime() => timeGetter();

    protected override void OnFrame()
    {
        // The finished test comes first because currentCount equals the array's length after the
        // last entry and would index past its end. One entry at most is handled per frame: if the
        // clock already reads 1600, the entries for 0, 750 and 1500 follow in three successive
        // frames.
        if (finished || GetRaceTime() < countGroups[currentCount].time)
        {
            return;
        }
        SetNewSprite(countGroups[currentCount].sprite);
        countGroups[currentCount].sound?.Play();
        currentCount++;
        if (currentCount == countGroups.Length)
        {
            Finish();
        }
    }

    private void SetNewSprite(Sprite picture)
    {
        display.Sprite = picture;
        // The echo outlives the countdown, which hides with its last picture.
        var echo = new SceneObject("echo", Transform.Parent) { Layer = Object.Layer };
        echo.Transform.Position = display.Transform.Position;
        var copy = echo.AddComponent(new SpriteRenderer(picture));
        echo.Transform.ScaleTo(EchoScale, EchoTime);
        copy.FadeTo(0, EchoTime).OnComplete(echo.Destroy);
    }

    private void Finish()
    {
        // Set before the callback, so that IsPlaying already answers false while the callback
        // runs.
        finished = true;
        onCompleteAction?.Invoke();
        Object.SetActive(false);
    }

    /// <summary>A picture and the moment in which it appears, in milliseconds of the race's whole time.</summary>
    public readonly record struct CountGroup(Sprite sprite, int time, ImprovedAudioSource? sound = null);
}
