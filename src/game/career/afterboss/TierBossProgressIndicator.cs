/*
 * Shows how far the player has come through a tier's bosses, and animates the step from one boss
 * to the next. Setup puts the whole row into a fixed state and stores the boss index;
 * AnimateForNext then plays from that state, so Setup has to come first. The animation runs in two
 * parts: the beaten boss is greyed and ticked, and then, if another boss follows, a callback drops
 * his padlock and brightens his face. Lines and locks sit between bosses, so entry i - 1 belongs
 * to boss i.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The four bosses of a tier in a row: who is beaten, who waits, and who is not to be reached yet.</summary>
public sealed class TierBossProgressIndicator : Component
{
    private const float StepTime = 0.3f;
    private const float TickOvershoot = 3;
    private const float EntryScale = 1.3f;
    private const float PadlockTime = 0.5f;
    private const float PadlockFall = 200;
    private const int Sparks = 20;
    private const float BeatenLineAlpha = 0.5f;

    private static readonly Color Waiting = new(0.5f, 0.5f, 0.5f);

    /// <summary>One for each boss, in the order in which they are met.</summary>
    public required Picture[] tierBossPics { get; init; }

    /// <summary>Each leads from a boss to the next.</summary>
    public required Surface[] lines { get; init; }

    public required Picture[] checkmarks { get; init; }

    /// <summary>The lock before each boss but the first.</summary>
    public required Picture[] lockpads { get; init; }

    /// <summary>Fly from a padlock that opens.</summary>
    public required ParticleSystem lockParticles { get; init; }

    /// <summary>
    /// Only Setup writes this. It stays on the beaten boss throughout the animation, which finds
    /// the next one at index + 1.
    /// </summary>
    public int currentBossIndex { get; private set; }

    public static TierBossProgressIndicator Create() => BossStrip.Create();

    /// <summary>
    /// With currentBoss 2, faces 0 and 1 are grey and ticked, face 2 is plain, and face 3 is
    /// darkened and locked. A value equal to the number of faces shows them all beaten. tierBossIds
    /// needs an id for every face.
    /// </summary>
    public void Setup(int currentBoss, string[] tierBossIds)
    {
        currentBossIndex = currentBoss;
        for (var i = 0; i < tierBossPics.Length; i++)
        {
            var isBeaten = i < currentBoss;
            tierBossPics[i].Sprite = Faces.InCircle(tierBossIds[i]);
            tierBossPics[i].Color = i > currentBoss ? Waiting : Color.White;
            SetGray(tierBossPics[i], isBeaten ? 1 : 0);
            checkmarks[i].Object.SetActive(isBeaten);
            if (i > 0)
            {
                // Lines up to the current boss are dimmed to half alpha, and those beyond him stay
                // full.
                lines[i - 1].Color = Palette.Headlight.WithAlpha(i <= currentBoss ? BeatenLineAlpha : 1);
                lockpads[i - 1].Object.SetActive(i > currentBoss);
            }
        }
    }

    public void AnimateForNext(float delay) => Invoke(AnimateForNext, delay);

    /// <summary>Ticks the boss off who has just been beaten, and lets the next one in.</summary>
    public void AnimateForNext()
    {
        var beaten = tierBossPics[currentBossIndex];
        // The shine takes 0.3 s, then greying and tick share the next 0.3 s, so the next boss's
        // part begins after 0.6 s.
        var sequence = Tweens.Sequence().OwnedBy(this)
            .Append(Tweens.Run(1, 0, StepTime, progress => SetShine(beaten, progress)).OwnedBy(this))
            .Append(Tweens.Run(0, 1, StepTime, gray => SetGray(beaten, gray)).OwnedBy(this))
            .Join(GetCheckmarkAnim(StepTime));
        // After the last boss there is neither a face at index + 1 nor a lock at this index to
        // animate.
        if (currentBossIndex < tierBossPics.Length - 1)
        {
            sequence.Append(AnimateForNextBoss);
        }
    }

    private static void SetShine(Picture picture, float progress) => picture.Renderer.Material.Set("_Progress", progress);

    private static void SetGray(Picture picture, float gray) => picture.Renderer.Material.Set("_GrayscaleFactor", gray);

    private Tween GetCheckmarkAnim(float seconds)
    {
        var tick = checkmarks[currentBossIndex];
        // This runs while the sequence is still being built, before the shine has played. Zero
        // scale keeps the active tick out of sight until its own tween starts.
        tick.Transform.LocalScale = default;
        tick.Object.SetActive(true);
        return tick.Transform.ScaleTo(1, seconds).With(Ease.OutBackBy(TickOvershoot));
    }

    /// <summary>
    /// Runs as a callback once the tick is done. The face waits 0.5 s for the padlock to fall, then
    /// grows to 1.3 while it brightens, shines, and shrinks back, 1.4 s in all.
    /// </summary>
    private void AnimateForNextBoss()
    {
        var next = tierBossPics[currentBossIndex + 1];
        AnimPadlock();
        Tweens.Sequence().OwnedBy(this)
            .AppendWait(PadlockTime)
            .Append(next.Transform.ScaleTo(EntryScale, StepTime))
            .Join(next.ColorTo(Color.White, StepTime))
            .Append(Tweens.Run(1, 0, StepTime, progress => SetShine(next, progress)).OwnedBy(this))
            .Append(next.Transform.ScaleTo(1, StepTime));
    }

    private void AnimPadlock()
    {
        // Lock k belongs to boss k + 1, so the beaten boss's index gives the next boss's lock.
        var padlock = lockpads[currentBossIndex];
        padlock.Sprite = MenuSprites.Instance.iconUnlock;
        // The particles are moved before they are emitted and before the padlock starts to fall,
        // so they burst from where it hung.
        lockParticles.Transform.Position = padlock.Transform.Position;
        lockParticles.Emit(Sparks);
        padlock.Transform.LocalMoveYBy(-PadlockFall, PadlockTime).With(Ease.InBack);
        padlock.FadeTo(0, PadlockTime);
    }
}
