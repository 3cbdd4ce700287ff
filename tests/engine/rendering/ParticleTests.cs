/*
 * Checks how many particles are alive while an effect plays, after it ends, and when only Emit
 * makes them.
 */
namespace VortaRun.Engine.Tests.Rendering;

public class ParticleTests : EngineFixture
{
    [Fact]
    public void Particles_come_while_playing_and_live_on_in_scaled_time()
    {
        var effect = new SceneObject("sparks").AddComponent(new ParticleSystem { Rate = 30, StartLifetime = 0.5f, IsLooping = false, Duration = 1 });
        Frames(61);
        // At 30 a second and half a second of life, about 15 are alive. After 61 frames the
        // one-second effect has ended, yet its particles remain until scaled time has aged them.
        Assert.InRange(effect.ParticleCount, 13, 16);
        Assert.False(effect.IsPlaying);

        GameEngine.Time.Scale = 0;
        Frames(60);
        Assert.InRange(effect.ParticleCount, 13, 16);

        GameEngine.Time.Scale = 1;
        Frames(31);
        Assert.Equal(0, effect.ParticleCount);
    }

    [Fact]
    public void Without_emission_only_asked_for_particles_come()
    {
        var effect = new SceneObject("sparks").AddComponent(new ParticleSystem { IsEmitting = false });
        Frames(30);
        effect.Emit(7);
        Assert.Equal(7, effect.ParticleCount);
        effect.Clear();
        Assert.Equal(0, effect.ParticleCount);
    }
}
