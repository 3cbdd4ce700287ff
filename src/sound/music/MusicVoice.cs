/*
 * Turns a score into endless stereo music. Render counts samples down to the next sixteenth, where
 * PlayStep triggers the instruments, and mixes their output in between. BeginBar moves through the
 * parts of the form and picks new patterns, while the Chord property derives the harmony from the
 * step and the part. The mix levels drift towards those of the current part once per Render call.
 */
namespace VortaRun.Sound;

/// <summary>A small band that plays a score, choosing its phrases anew as it goes.</summary>
internal sealed class MusicVoice : Voice
{
    private const int StepsPerBar = 16;
    private const int StepsPerPhrase = 2 * StepsPerBar;

    /// <summary>The echo answers after three sixteenths.</summary>
    private const int EchoSteps = 3;

    private const float Level = 0.35f;

    private readonly Score score;
    private readonly Noise chance;
    private readonly float stepLength;
    private readonly Pad pad = new();
    private readonly Bass bass = new();
    private readonly Drum pulse = new();
    private readonly Ticks ticks = new();
    private readonly Bells bells;
    private readonly Echo echo;
    private readonly Reverb room = new(1, 3.2f, brightness: 0.35f);

    private Part levels;
    private int part;
    private int barsLeft;
    private int step = -1;
    private float untilStep;
    private string phrase = "";
    private string tickBar = "";
    private string bassBar = "";

    public MusicVoice(Score score, uint seed)
    {
        this.score = score;
        chance = new(seed);
        stepLength = 60f / score.Tempo / 4 * Format.Rate;
        bells = new(score.Glass);
        echo = new((int)(stepLength * EchoSteps));
        barsLeft = score.Form[0].Bars;
    }

    /// <summary>
    /// Once silenced, the music keeps 97% of its level per stretch, so from full volume it takes
    /// some 227 stretches to vanish.
    /// </summary>
    private protected override float Lingering => 0.97f;

    private int[] Chord
    {
        get
        {
            var chords = score.Form[part].IsBridge ? score.Bridge : score.Chords;
            // The index follows the overall step, so a bridge does not begin at its first chord by
            // itself. With two bars per chord and four chords, step 100 gives chord 3 and step 128
            // chord 0 again.
            return chords[step / (StepsPerBar * score.BarsPerChord) % chords.Length];
        }
    }

    protected internal override bool Render(Span<float> frames)
    {
        // Comes before the steps, because BeginBar reads the melody level that is set here.
        FadeInstruments(frames.Length / 2f / Format.Rate);
        for (var i = 0; i < frames.Length; i += 2)
        {
            if (--untilStep <= 0)
            {
                step++;
                // Adding to the remainder keeps fractions of a sample, so the tempo does not
                // drift. A swing of 0.1 makes steps 1.1 and 0.9 long, and a pair still lasts two.
                untilStep += stepLength * (1 + (step % 2 == 0 ? score.Swing : -score.Swing));
                PlayStep();
            }
            var beat = pulse.Run() * levels.Pulse;
            // Everything else makes way for the beat, and so seems to breathe.
            var way = 1 - 0.45f * pulse.Presence * levels.Pulse;
            var (padLeft, padRight) = pad.Run();
            var (bellLeft, bellRight) = bells.Run();
            var (echoLeft, echoRight) = echo.Run(bellLeft, bellRight);
            float metal = ticks.Run() * levels.Ticks, low = beat + bass.Run() * levels.Bass * way;
            // Only pad and bass are ducked, down to 0.55 at a full beat; bells and echo keep their
            // level.
            float left = padLeft * levels.Pad * way + bellLeft + echoLeft, right = padRight * levels.Pad * way + bellRight + echoRight;
            var (roomLeft, roomRight) = room.Run(left * 0.5f + metal * 0.3f, right * 0.5f + metal * 0.3f);
            frames[i] = (left + low + metal + roomLeft) * Level;
            frames[i + 1] = (right + low + metal * 0.8f + roomRight) * Level;
        }
        return true;
    }

    private void FadeInstruments(float seconds)
    {
        var wanted = score.Form[part];
        // Each call covers a share of the remaining distance, so changes are quick at first and
        // then ease out. Melody is taken over at once, being a probability and not a loudness.
        var way = MathF.Min(seconds / 1.5f, 1);
        levels = new(
            0,
            levels.Pad + (wanted.Pad - levels.Pad) * way,
            levels.Bass + (wanted.Bass - levels.Bass) * way,
            levels.Pulse + (wanted.Pulse - levels.Pulse) * way,
            levels.Ticks + (wanted.Ticks - levels.Ticks) * way,
            wanted.Melody);
    }

    private void PlayStep()
    {
        var place = step % StepsPerBar;
        // The bar has to begin first, since it chooses the patterns indexed below. Those need 16
        // characters, phrases 32; a dot is a rest, x a full hit.
        if (place == 0)
        {
            BeginBar();
        }
        if (score.Pulse[place] != '.')
        {
            pulse.Strike(score.Pulse[place] == 'x' ? 1 : 0.4f);
        }
        if (tickBar[place] != '.')
        {
            ticks.Strike((tickBar[place] == 'x' ? 1 : 0.45f) * chance.Between(0.6f, 1), chance);
        }
        if (bassBar[place] != '.')
        {
            // Semitones above the root in entry 0: a fifth, an octave or nothing.
            bass.Play(Chord[0] + bassBar[place] switch { '5' => 7, '8' => 12, _ => 0 });
        }
        var note = phrase[step % StepsPerPhrase];
        if (note != '.' && chance.Chance(0.9f))
        {
            PlayMelody(note - '0');
        }
    }

    private void BeginBar()
    {
        // The opening bar is not counted down, so a part of 4 bars ends at step 64. The part
        // changes before Chord is read below, so the pad gets the new harmony.
        if (step > 0 && --barsLeft == 0)
        {
            part = (part + 1) % score.Form.Length;
            barsLeft = score.Form[part].Bars;
        }
        if (step % (StepsPerBar * score.BarsPerChord) == 0)
        {
            pad.Play(Chord);
        }
        if (step % StepsPerPhrase == 0)
        {
            phrase = chance.Pick(score.Phrases);
            tickBar = chance.Pick(score.Ticks);
            bassBar = chance.Pick(score.BassLines);
            // A melody that never pauses is not heard any more.
            if (!chance.Chance(levels.Melody * 0.85f))
            {
                phrase = new string('.', StepsPerPhrase);
            }
        }
    }

    private void PlayMelody(int number)
    {
        var notes = Chord.Length - 1;
        // Digits climb through the chord and on into higher octaves, so any phrase fits any chord:
        // with four notes, 6 becomes entry 3, two octaves up.
        var octave = 1 + number / notes + (chance.Chance(0.12f) ? 1 : 0);
        bells.Play(Chord[1 + number % notes] + 12 * octave, chance.Between(0.55f, 1), chance.Next() * 0.4f);
    }
}
