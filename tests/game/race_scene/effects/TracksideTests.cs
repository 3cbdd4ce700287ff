/*
 * Checks the moving things beside the track and on the screen: weather, triggered effects,
 * scrolling and sheet textures, particle effects that end, and the frame rate readout. Each test
 * builds a few objects with Add, lets game time pass in frames or seconds and reads the state of
 * the components. Positions are set directly, so a result depends on the distance moved and the
 * time passed, not on driving.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class TracksideTests : LooksFixture
{
    [Fact]
    public void Only_the_chosen_weather_follows_the_player()
    {
        var player = Add("player");
        var weather = Precipitation.AddTo(Add("track"), player.Transform, isRaining: false);
        // Snow is chosen first so that the change to rain has to switch it off again.
        weather.SetWeather(WeatherTypes.SNOW);
        weather.SetWeather(WeatherTypes.RAIN);
        player.Transform.Position = new Vector3(2, 0, 120);
        Frames(1);

        Assert.Equal((true, false), (weather.rain.IsActive, weather.snow.IsActive));
        // The rain takes the player's X and Z and hangs 3 above, while the snow that isn't chosen
        // stays at Z 0.
        Assert.Equal(new Vector3(2, 3, 120), weather.rain.Transform.LocalPosition);
        Assert.Equal(0, weather.snow.Transform.LocalPosition.Z);

        weather.SetWeather(WeatherTypes.NORMAL);
        Assert.Equal((false, false), (weather.rain.IsActive, weather.snow.IsActive));
    }

    [Fact]
    public void Standing_snow_gives_way_to_flying_snow()
    {
        var weather = Precipitation.AddTo(Add("track"), Add("player").Transform, isRaining: false);
        weather.SetWeather(WeatherTypes.SNOW);
        Frames(1);
        // The order in snowSystems matters here: the first two belong to standing snow, the third
        // to the ride.
        Assert.Equal([true, true, false], weather.snowSystems.Select(effect => effect.IsPlaying));
        weather.TurnRideParticles();
        Assert.Equal([false, false, true], weather.snowSystems.Select(effect => effect.IsPlaying));
    }

    [Fact]
    public void A_maps_own_rain_falls_until_an_event_brings_other_weather()
    {
        var player = Add("player");
        var weather = Precipitation.AddTo(Add("track"), player.Transform, isRaining: true);
        Frames(1);
        player.Transform.Position = new Vector3(0, 0, 50);
        Frames(1);
        // No weather has been set yet, so following the player must already work from isRaining
        // alone.
        Assert.Equal(50, weather.rain.Transform.LocalPosition.Z);
        weather.SetWeather(WeatherTypes.NORMAL);
        Assert.False(weather.rain.IsActive);
    }

    [Fact]
    public void A_passing_car_sets_off_one_movement_and_all_effects()
    {
        ParticleSystem[] effects = [CreateEffect(), CreateEffect()];
        Add("gate", new TriggerVolume { Size = new Vector3(10, 4, 1) }, new RaceAnimationTrigger { particleSystems = effects });
        var car = Add("car", new BoxCollider());
        car.Transform.Position = new Vector3(0, 0, -30);
        Frames(2);
        Assert.All(effects, effect => Assert.False(effect.IsPlaying));

        // The car jumps from Z -30 to 30 in one step and is never placed inside the gate, yet its
        // passing has to count.
        car.Transform.Position = new Vector3(0, 0, 30);
        Frames(1);
        Assert.All(effects, effect => Assert.True(effect.IsPlaying));
    }

    [Fact]
    public void A_scrolling_picture_moves_in_even_steps_round_and_round()
    {
        // At one step a second, each step adds 0.25.
        var scrolling = new AnimatedTextureOffsets { offsetSpeed = new Vector2(0.25f, 0), fps = 1 };
        Add("belt", new SpriteRenderer(), scrolling);
        var seen = new List<float>();
        // These frames bring the first step, so the first reading is 0.25 and not 0. The fourth
        // would be 1 and wraps round to 0.
        Frames(2);
        for (var second = 0; second < 4; second++)
        {
            seen.Add(scrolling.currentOffset.X);
            Seconds(1);
        }
        Assert.Equal([0.25f, 0.5f, 0.75f, 0], seen);
    }

    [Fact]
    public void A_sheet_plays_row_by_row_from_the_top_and_hides()
    {
        var picture = new SpriteRenderer { SharedMaterial = new Material(Shader.Sprite) };
        var sheet = new AnimatedTextureUV { totalCells = 6, playOnAwake = true };
        var item = Add("flame", picture, sheet);
        var places = new List<Vector2>();
        for (var frame = 0; frame < 35; frame++)
        {
            // Read before the frame runs, so the cell shown from the start is recorded too; a cell
            // that stays for several frames is recorded once.
            var place = picture.SharedMaterial.GetSlot("_MainTex").Offset;
            if (places.Count == 0 || places[^1] != place)
            {
                places.Add(place);
            }
            Frames(1);
        }
        // Offsets go in quarters and V counts from the bottom, so the top row is at 0.75. Six
        // cells fill that row and the first two places of the next.
        Assert.Equal([new(0, 0.75f), new(0.25f, 0.75f), new(0.5f, 0.75f), new(0.75f, 0.75f), new(0, 0.5f), new(0.25f, 0.5f)], places);
        Assert.True(item.IsActive);
        Seconds(0.1f);
        Assert.False(item.IsActive);
    }

    /// <summary>
    /// Left alone, the effect stops emitting after its 8 seconds; Stop ends it at once. From then
    /// on its particles have up to 3 seconds, so it is alive after 2.9 and gone after 3.2.
    /// </summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 0)]
    public void Dying_effects_are_removed_after_their_last_particle(bool isStopped, float duration)
    {
        var effect = CreateEffect();
        // The longest lifetime is 3, in the middle of the curve. Going by the value at its end, 2,
        // would remove the effect too early.
        effect.StartLifetime = ParticleRange.Along(Curve.Linear((0, 1), (0.5f, 3), (1, 2)));
        // Equal bounds leave 8 as the one possible duration, so the outcome doesn't hang on
        // chance.
        var ending = effect.Object.AddComponent(new ParticleSystemDestroyer { minDuration = 8, maxDuration = 8 });
        Frames(1);
        if (isStopped)
        {
            ending.Stop();
        }
        Seconds(duration + 0.1f);
        Assert.False(effect.IsEmitting);
        Seconds(2.8f);
        Assert.True(effect.IsAlive());
        Seconds(0.3f);
        Assert.False(effect.IsAlive());
    }

    [Theory]
    [InlineData(30, "30.0 FPS", 0, 1)]
    [InlineData(20, "20.0 FPS", 1, 0)]
    [InlineData(10, "10.0 FPS", 1, 0.92f)]
    public void The_readout_tells_the_frame_rate(int rate, string text, float red, float green)
    {
        var display = new TextRenderer();
        Add("readout", display, new TextMeshFPS { display = display });
        for (var frame = 0; frame < 2 * rate; frame++)
        {
            // The engine is stepped by hand because the frame length is what is measured; 2 * rate
            // frames make two seconds at any rate.
            GameEngine.Frame(1f / rate);
        }
        Assert.Equal(text, display.Text);
        Assert.Equal((red, green), (display.Color.R, display.Color.G));
    }

    private static ParticleSystem CreateEffect()
    {
        // Switched off before the effect is added, so that one found playing was started by the
        // code under test.
        var effect = new ParticleSystem { PlaysOnEnable = false };
        Add("effect", effect);
        return effect;
    }
}
