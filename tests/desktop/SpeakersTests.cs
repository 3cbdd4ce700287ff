/*
 * Opens the real sound device and accepts either outcome: speakers and an empty log, or no
 * speakers and one logged line. With speakers it also plays a known and an unknown sound.
 */
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public class SpeakersTests
{
    [Fact]
    public void Sounds_play_on_the_machine_s_device_or_the_game_says_once_that_it_has_none()
    {
        var lines = new List<string>();
        Log.SetSink(line => lines.Add(line.Text));
        using var speakers = Speakers.Open();
        Assert.Equal(speakers == null ? 1 : 0, lines.Count);
        if (speakers != null)
        {
            var voice = speakers.Play("V8", isLooping: true, new VoiceState(Volume: 0.01f, Rpm: 2000));
            Assert.NotNull(voice);
            voice.Stop();
            Assert.Null(speakers.Play("no such sound", isLooping: false, new VoiceState(1)));
        }
        Log.SetSink(null);
    }
}
