/*
 * Checks the sounds around a race: the ambience of city and sea, the listener that hears them, and
 * the sound of the finish. The tests act on shared objects such as AmbientAudio.Instance and
 * FallbackAudioListener.instance, then let time pass and look at the result.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

public class SurroundingsTests : SoundFixture
{
    [Fact]
    public void The_sea_takes_the_place_of_the_city_and_gives_it_back()
    {
        AmbientAudio.EnsureCreated();
        AmbientAudio.Instance.SetForCarrier();
        Seconds(1.5f);
        // A second call must not start the change anew. The sea rises over two seconds, so it
        // stands at 0.75 after 1.5, and after 2.1 the city has stopped.
        AmbientAudio.Instance.SetForCarrier();
        Assert.Equal(0, Ambience.City.Volume);
        Assert.Equal(0.75f, Ambience.Sea.Volume, 2);
        Seconds(0.6f);
        Assert.Equal((false, true), (Ambience.City.IsPlaying, Ambience.Sea.IsPlaying));

        AmbientAudio.Instance.Reset();
        Seconds(2.1f);
        Assert.Equal((true, false), (Ambience.City.IsPlaying, Ambience.Sea.IsPlaying));
        Assert.Equal(1, Ambience.City.Volume);
    }

    [Fact]
    public void There_is_always_exactly_one_listener()
    {
        Frames(1);
        Assert.Single(AudioListener.EnabledOnes);
        Assert.Equal(FallbackAudioListener.instance!.Object, AudioListener.EnabledOnes[0].Object);

        var camera = new SceneObject("camera");
        var ears = camera.AddComponent<AudioListener>();
        camera.AddComponent<SceneAudioListener>();
        Frames(2);
        Assert.Equal([ears], AudioListener.EnabledOnes);

        // The fallback has to step in when the last other listener goes, and step back when one
        // returns.
        ears.Enabled = false;
        Frames(1);
        Assert.Equal(FallbackAudioListener.instance.Object, Assert.Single(AudioListener.EnabledOnes).Object);

        ears.Enabled = true;
        Frames(1);
        Assert.Equal([ears], AudioListener.EnabledOnes);

        camera.Destroy();
        Frames(1);
        Assert.Single(AudioListener.EnabledOnes);
    }

    [Fact]
    public void The_sound_of_the_finish_removes_itself()
    {
        CreationHelper.Spawn<ImprovedAudioSource>(GameSounds.RaceFinishedPath, Vector3.Zero);
        Seconds(1);
        // Still there after one second, so that it isn't cut off early, and gone after two.
        Assert.NotNull(SceneObject.FindFirst<AudioAutokiller>());
        Seconds(1);
        Assert.Null(SceneObject.FindFirst<AudioAutokiller>());
    }
}
