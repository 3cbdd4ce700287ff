using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Lets the lights of the main picture flicker now and then, as old tubes do.</summary>
public sealed class MainPicFlasher : Component
{
    private const float Blink = 0.2f;

    public required SceneObject garageLight;
    public required SceneObject windowLight;
    public required SceneObject[] neonLights;

    /// <summary>Called whenever a light goes out or on.</summary>
    public Action? changed;

    private Sequence? garageSeq;
    private Sequence? windowSeq;

    /// <summary>Two short failures at any time.</summary>
    public void StartGarage()
    {
        var length = GameEngine.Random.Range(10, 20);
        garageSeq = Start();
        for (var i = 0; i < 2; i++)
        {
            Fail(garageSeq, garageLight, GameEngine.Random.Range(0f, length - 0.5f), Blink);
        }
        garageSeq.OnComplete(StartGarage);
    }

    /// <summary>Each tube stutters three times in a row, then has some rest.</summary>
    public void StartNeons() => Array.ForEach(neonLights, StartNeon);

    /// <summary>Somebody is out for a while.</summary>
    public void StartWindows()
    {
        var (leaves, isAway) = (GameEngine.Random.Range(25, 35), GameEngine.Random.Range(25, 35));
        windowSeq = Start();
        Fail(windowSeq, windowLight, leaves, isAway);
        windowSeq.OnComplete(StartWindows);
    }

    private void StartNeon(SceneObject light)
    {
        var begin = GameEngine.Random.Range(0f, 19f);
        var neon = Start();
        Fail(neon, light, begin, Blink);
        Fail(neon, light, begin + 0.3f, Blink);
        Fail(neon, light, begin + 0.7f, Blink);
        neon.AppendWait(GameEngine.Random.Range(3, 10)).OnComplete(() => StartNeon(light));
    }

    private Sequence Start() => Tweens.Sequence().OwnedBy(this);

    private void Fail(Sequence sequence, SceneObject light, float at, float seconds) =>
        sequence.Insert(at, () => Switch(light, isOn: false)).Insert(at + seconds, () => Switch(light, isOn: true));

    private void Switch(SceneObject light, bool isOn)
    {
        light.SetActive(isOn);
        changed?.Invoke();
    }
}
