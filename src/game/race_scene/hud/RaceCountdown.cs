using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>The start lights. They follow the clock of the race, so one that begins late catches up.</summary>
public sealed class RaceCountdown : Component
{
    private const float EchoTime = 0.5f;
    private const float EchoScale = 2;

    private int currentCount;
    private Action? onCompleteAction;
    private Func<int> timeGetter = () => 0;
    private bool finished = true;

    public override int Order => 200;

    public required CountGroup[] countGroups { get; init; }

    public required SpriteRenderer display { get; init; }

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
        finished = true;
        onCompleteAction?.Invoke();
        Object.SetActive(false);
    }

    /// <summary>A picture and the moment in which it appears, in milliseconds of the race's whole time.</summary>
    public readonly record struct CountGroup(Sprite sprite, int time, ImprovedAudioSource? sound = null);
}
