using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lets the lights of the main picture flicker now and then, as old tubes do.</summary>
public sealed class MainPicFlasher : Component
{
    private const float Blink = 0.2f;

    public required Renderer garageLight;
    public required Renderer windowLight;
    public required Renderer[] neonLights;

    /// <summary>Called whenever a light goes out or on.</summary>
    public Action? changed;

    private readonly List<Flicker> flickers = [];

    /// <summary>Two short failures at any time.</summary>
    public void StartGarage() => Start(garageLight, static flicker =>
    {
        flicker.Seconds = GameEngine.Random.Range(10, 20);
        flicker.Fail(0, GameEngine.Random.Range(0f, flicker.Seconds - 0.5f), Blink);
        flicker.Fail(1, GameEngine.Random.Range(0f, flicker.Seconds - 0.5f), Blink);
    });

    /// <summary>Each tube stutters three times in a row, then has some rest.</summary>
    public void StartNeons() => Array.ForEach(neonLights, light => Start(light, static flicker =>
    {
        var begin = GameEngine.Random.Range(0f, 19f);
        flicker.Fail(0, begin, Blink);
        flicker.Fail(1, begin + 0.3f, Blink);
        flicker.Fail(2, begin + 0.7f, Blink);
        flicker.Seconds = begin + 0.9f + GameEngine.Random.Range(3, 10);
    }));

    /// <summary>Somebody is out for a while.</summary>
    public void StartWindows() => Start(windowLight, static flicker =>
    {
        var (leaves, isAway) = (GameEngine.Random.Range(25, 35), GameEngine.Random.Range(25, 35));
        flicker.Fail(0, leaves, isAway);
        flicker.Seconds = leaves + isAway;
    });

    protected override void OnFrame()
    {
        foreach (var flicker in flickers)
        {
            flicker.Advance(GameEngine.Time.FrameTime);
            if (flicker.Light.Enabled != flicker.IsLit)
            {
                flicker.Light.Enabled = flicker.IsLit;
                changed?.Invoke();
            }
        }
    }

    private void Start(Renderer light, Action<Flicker> plan) => flickers.Add(new Flicker(light, plan));

    /// <summary>The failures of one light; when all are over it plans new ones in their place.</summary>
    private sealed class Flicker
    {
        private readonly (float Start, float End)[] failures = new (float, float)[3];
        private readonly Action<Flicker> plan;
        private float time;

        public Flicker(Renderer light, Action<Flicker> plan)
        {
            (Light, this.plan) = (light, plan);
            plan(this);
        }

        public Renderer Light { get; }

        public float Seconds { get; set; }

        public bool IsLit { get; private set; } = true;

        public void Fail(int index, float start, float seconds) => failures[index] = (start, start + seconds);

        public void Advance(float seconds)
        {
            time += seconds;
            if (time >= Seconds)
            {
                time = 0;
                plan(this);
            }
            IsLit = true;
            foreach (var (start, end) in failures)
            {
                IsLit &= time < start || time >= end;
            }
        }
    }
}
