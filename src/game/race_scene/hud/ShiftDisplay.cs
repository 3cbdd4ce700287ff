/*
 * Sends one of six words across the road, each an entry with its own group, text, streaks and
 * running sequence. The public Play methods choose the entry, and the private Play stops all six
 * before starting it, so that no two words run at once. The sparks are shared by all entries: they
 * are recoloured, cleared and started anew for each word, then stopped after particleTime.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Lets a word about the last shift cross the road above the cars.</summary>
public sealed class ShiftDisplay : Component
{
    public required ShiftDisplayData early { get; init; }

    public required ShiftDisplayData perfect { get; init; }

    public required ShiftDisplayData late { get; init; }

    public required ShiftDisplayData badMinigame { get; init; }

    public required ShiftDisplayData goodMinigame { get; init; }

    public required ShiftDisplayData perfectMinigame { get; init; }

    /// <summary>Sparks around the word, in its colour.</summary>
    public required ParticleSystem particles { get; init; }

    /// <summary>Seconds for which they are thrown.</summary>
    public float particleTime { get; init; } = 0.6f;

    /// <summary>What may cross the road in an ordinary race.</summary>
    public IReadOnlyList<ShiftDisplayData> Words => [early, perfect, late];

    public void PlayEarly() => Play(early);

    /// <summary>
    /// The other words have a method for each look; this one picks its look by the variant of the
    /// current race.
    /// </summary>
    public void PlayPerfect() => Play(Race.current?.RaceVariant == RaceVariant.Minigame ? perfectMinigame : perfect);

    public void PlayLate() => Play(late);

    public void PlayGood() => Play(goodMinigame);

    public void PlayBad() => Play(badMinigame);

    public void Stop()
    {
        foreach (var item in new[] { early, perfect, late, badMinigame, goodMinigame, perfectMinigame })
        {
            item.Stop();
        }
    }

    private void Play(ShiftDisplayData entry)
    {
        // Must come before entry.Play, since Stop also kills and hides the entry about to be
        // shown.
        Stop();
        entry.Play();
        // The word has just been made fully transparent by its reset, so its colour is taken with
        // alpha 1; otherwise the sparks would be invisible too.
        particles.StartColor = entry.Word.Color.WithAlpha(1);
        particles.Clear();
        particles.Play();
        Reinvoke(StopParticles, particleTime);
    }

    private void StopParticles() => particles.Stop();

    /// <summary>How a word comes, stays and goes: seconds, and places along x.</summary>
    public sealed record TweenParams
    {
        public float startX { get; init; } = 1000;

        public float initialMoveTargetX { get; init; } = 100;

        public float initialMoveTime { get; init; } = 1;

        public float initialMoveBlurDelay { get; init; } = 0.1f;

        public float slowMoveTargetX { get; init; } = -100;

        public float slowMoveTime { get; init; } = 1;

        public float endMoveTime { get; init; } = 1;
    }

    /// <summary>One word: sharp while it can be read, streaking while it flies.</summary>
    public sealed class ShiftDisplayData(Transform group, TextRenderer normal, SpriteRenderer blurred, TweenParams tween)
    {
        private const float Stretch = 2;
        private const float LeastStreaks = 0.6f;
        private const float StreakGap = 16;

        private Sequence? seq;

        public TextRenderer Word => normal;

        public Sprite Streaks => blurred.Sprite!;

        public void Stop()
        {
            // Killed before the group is hidden, so that an old sequence cannot go on moving a
            // word that is played again, or hide it at its end.
            seq?.Kill();
            group.Object.SetActive(false);
        }

        public void Play()
        {
            Reset();
            var blurTime = tween.initialMoveTime - tween.initialMoveBlurDelay;
            // With the default values the word comes from 1000 to 100 in the first second, drifts
            // to -100 in the next and leaves for -1000 in the third. It sharpens from 0.1 s to 1
            // s, as blurTime is 1 - 0.1 = 0.9, and so is clear just when it slows down. The delay
            // must therefore stay below initialMoveTime.
            seq = Tweens.Sequence()
                .Append(group.LocalMoveXTo(tween.initialMoveTargetX, tween.initialMoveTime).With(Ease.OutSine))
                .Join(group.ScaleTo(1, tween.initialMoveTime).With(Ease.OutSine))
                .Insert(tween.initialMoveBlurDelay, Tweens.Run(1, 0, blurTime, SetBlur).With(Ease.OutSine))
                .Append(group.LocalMoveXTo(tween.slowMoveTargetX, tween.slowMoveTime).With(Ease.Linear))
                .Append(group.LocalMoveXTo(-tween.startX, tween.endMoveTime).With(Ease.InSine))
                .Join(group.ScaleTo(new Vector3(Stretch, 1, 1), tween.endMoveTime).With(Ease.InSine))
                .Join(Tweens.Run(0, 1, tween.endMoveTime, SetBlur).With(Ease.InSine))
                .Append(() => group.Object.SetActive(false));
        }

        /// <summary>
        /// Undoes what the last run left behind, which ended at -startX, stretched and hidden. The
        /// group is switched on last, so that it appears only in its starting state.
        /// </summary>
        private void Reset()
        {
            group.LocalPosition = group.LocalPosition with { X = tween.startX };
            group.LocalScale = new Vector3(Stretch, 1, 1);
            SetBlur(1);
            group.Object.SetActive(true);
        }

        /// <summary>
        /// Takes 1 for full flight and 0 for rest. At 1 the word is invisible and the streaks are
        /// opaque; at 0 the word is opaque and the streaks keep an alpha of 0.6. A word 200 wide
        /// puts the streaks at -100 - 16 = -116.
        /// </summary>
        private void SetBlur(float blur)
        {
            // The streaks end where the word begins, however long it is in the player's language.
            blurred.Transform.LocalPosition = new Vector3((-normal.Layout.Width / 2) - StreakGap, 0, 0);
            blurred.Color = blurred.Color.WithAlpha(Math.Max(blur, LeastStreaks));
            normal.Color = normal.Color.WithAlpha(1 - blur);
        }
    }
}
