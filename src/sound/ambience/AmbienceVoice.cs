/*
 * Makes an endless outdoor noise for two ears out of filtered white noise, a hum and passing cars.
 * Each Render call first moves the slow things once by the time it covers, namely gusts, waves,
 * voices and the wait for the next car, and then builds every frame from both sides plus the hum
 * and the car they share. Render only returns true, so the voice does not end by itself.
 */
namespace VortaRun.Sound;

/// <summary>A place at night that never repeats itself.</summary>
internal sealed class AmbienceVoice : Voice
{
    private readonly AmbienceKind kind;
    private readonly Side left;
    private readonly Side right;
    private readonly Noise chance;
    private readonly Filter road = new(380, 0.6f);
    private Oscillator hum;
    private Oscillator buzz;
    private float timeToCar;
    /// <summary>
    /// Starts beyond any length, so PassCar stays silent until SendCars sets it to 0.
    /// </summary>
    private float carTime = float.MaxValue;
    private float carLength;
    private float carWay;

    public AmbienceVoice(AmbienceKind kind, uint seed)
    {
        this.kind = kind;
        // Different seeds give the ears and the cars a chance of their own: seed 1 makes 12, 8 and
        // 9.
        chance = new(seed * 7 + 5);
        left = new(kind, seed * 7 + 1);
        right = new(kind, seed * 7 + 2);
        timeToCar = kind.SecondsBetweenCars * 0.4f;
    }

    private protected override float Lingering => 0.97f;

    protected internal override bool Render(Span<float> frames)
    {
        var seconds = frames.Length / 2f / Format.Rate;
        left.Wander(seconds);
        right.Wander(seconds);
        SendCars(seconds);
        for (var i = 0; i < frames.Length; i += 2)
        {
            // Lying 0.4 hertz off the third harmonic of 100, the buzz slides against the hum once
            // in 2.5 seconds.
            var tubes = kind.Hum > 0 ? (hum.Sine(100) + buzz.Sine(300.4f) * 0.3f) * kind.Hum * 0.006f : 0;
            var (carLeft, carRight) = PassCar();
            frames[i] = (left.Run() + tubes + carLeft) * kind.Gain;
            frames[i + 1] = (right.Run() + tubes + carRight) * kind.Gain;
        }
        return true;
    }

    private void SendCars(float seconds)
    {
        timeToCar -= seconds;
        // A spacing of 0 sends no car although the countdown runs below zero; a spacing of 5 gives
        // waits of 3 to 9 seconds.
        if (kind.SecondsBetweenCars > 0 && timeToCar < 0)
        {
            timeToCar = kind.SecondsBetweenCars * chance.Between(0.6f, 1.8f);
            carTime = 0;
            carLength = chance.Between(4, 7);
            carWay = chance.Chance(0.5f) ? 0.8f : -0.8f;
            road.Tune(chance.Between(260, 620), 0.6f);
        }
    }

    private (float Left, float Right) PassCar()
    {
        if (carTime >= carLength)
        {
            return default;
        }
        carTime += 1f / Format.Rate;
        // The side runs from -0.8 to 0.8 or back, so one ear's factor falls from 1.8 to 0.2 while
        // the other's rises; halfway, where the swell peaks, both are 1.
        float progress = MathF.Min(carTime / carLength, 1), side = carWay * (2 * progress - 1);
        var sound = road.RunBand(chance.Next()) * Shape.Swell(progress, 0.5f) * 0.05f;
        return (sound * (1 - side), sound * (1 + side));
    }

    /// <summary>What one ear hears; both live through the same weather, each with its own drops and gusts.</summary>
    private sealed class Side(AmbienceKind kind, uint seed)
    {
        private readonly Noise noise = new(seed);
        private readonly Filter city = new(170, 0.6f);
        private readonly Filter wind = new(400, 1.6f);
        private readonly Filter rain = new(5200, 0.6f);
        private readonly Filter drop = new(3000, 6);
        private readonly Filter sea = new(300, 0.6f);
        private readonly Filter throat = new(520, 1.8f);
        private readonly Filter mouth = new(1350, 2.5f);
        private float gust = 0.5f;
        private float wantedGust = 0.5f;
        private float gustTime;
        private float seaTime = seed;
        private float wave;
        private float voices = 0.5f;
        private float wantedVoices = 0.5f;

        /// <summary>Lets the weather change a little.</summary>
        public void Wander(float seconds)
        {
            gustTime -= seconds;
            if (gustTime < 0)
            {
                gustTime = noise.Between(0.7f, 3);
                wantedGust = noise.Between(0.1f, 1);
            }
            gust += (wantedGust - gust) * seconds * 1.1f;
            wind.Tune(240 + 420 * gust, 1.6f + gust);
            seaTime += seconds;
            // Two swells of unlike length, so that no wave is like the last.
            var swell = 0.5f + 0.3f * MathF.Sin(seaTime * 0.71f) + 0.2f * MathF.Sin(seaTime * 0.43f);
            // Squaring keeps the range from 0 to 1 but flattens the troughs: 0.5 becomes 0.25.
            wave = swell * swell;
            sea.Tune(180 + 900 * wave, 0.6f);
            // Scaling the chance by the time gives about seven changes a second, however short the
            // calls are.
            if (noise.Chance(seconds * 7))
            {
                wantedVoices = noise.Between(0.25f, 1);
                mouth.Tune(noise.Between(900, 2100), 2.5f);
            }
            // The cap stops a call longer than a twelfth of a second from overshooting the wanted
            // level.
            voices += (wantedVoices - voices) * MathF.Min(seconds * 12, 1);
        }

        public float Run()
        {
            var white = noise.Next();
            var sound = city.RunLow(white) * 0.2f * kind.City;
            if (kind.Wind > 0)
            {
                sound += wind.RunBand(white) * gust * gust * 0.16f * kind.Wind;
            }
            if (kind.Rain > 0)
            {
                // At 48000 samples a second this makes about 29 single-sample knocks, which the
                // resonant drop filter lets ring briefly.
                var fall = noise.Chance(0.0006f) ? noise.Between(2, 14) : 0;
                sound += (rain.RunHigh(white) * 0.016f + drop.RunBand(fall) * 0.05f) * kind.Rain;
            }
            if (kind.Sea > 0)
            {
                sound += sea.RunLow(white) * (0.15f + wave) * 0.2f * kind.Sea;
            }
            if (kind.Crowd > 0)
            {
                sound += (throat.RunBand(white) + mouth.RunBand(white) * 0.5f) * voices * 0.045f * kind.Crowd;
            }
            return sound;
        }
    }
}
