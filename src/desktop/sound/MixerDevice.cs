/*
 * Turns a request for a named sound into a voice in the mixer. Play looks the name up, makes a
 * voice and returns a wrapper through which the caller goes on changing or stopping it. The mixer
 * gets the voice itself, not the wrapper.
 */
using VortaRun.Engine;
using VortaRun.Sound;

namespace VortaRun.Desktop;

/// <summary>Plays the game's sounds into a mixer, whoever listens to it.</summary>
public class MixerDevice(Mixer mixer) : ISoundDevice
{
    public bool IsHeld
    {
        set => mixer.IsHeld = value;
    }

    public ISoundVoice? Play(string name, bool isLooping, in VoiceState state)
    {
        if (SoundBank.Find(name) is not { } sound)
        {
            Log.Warning($"No sound is named {name}");
            return null;
        }
        var playing = new PlayingSound(sound.CreateVoice(isLooping));
        // Set comes before the mixer gets the voice, so that its first samples already have the
        // wanted volume and pitch.
        playing.Set(state);
        mixer.Play(playing.Voice);
        return playing;
    }

    private sealed class PlayingSound(Voice voice) : ISoundVoice
    {
        public Voice Voice { get; } = voice;

        public void Set(in VoiceState state)
        {
            Voice.Volume = state.Volume;
            Voice.Pan = state.Pan;
            Voice.IsPaused = state.IsPaused;
            // Pitch reaches only a recording, Rpm and Load only a motor.
            switch (Voice)
            {
                case RecordingVoice recording:
                    recording.Pitch = state.Pitch;
                    break;
                case MotorVoice motor:
                    (motor.Rpm, motor.Load) = (state.Rpm, state.Load);
                    break;
            }
        }

        public void Stop() => Voice.Stop();
    }
}
