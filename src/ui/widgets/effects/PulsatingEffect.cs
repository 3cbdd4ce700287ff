using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something that goes forth and back, without end or a few times.</summary>
public abstract class PulsatingEffect : Component
{
    /// <summary>Seconds for one way.</summary>
    public float scaleTime = 0.5f;

    public bool startOnEnable = true;
    public bool isContinous = true;

    /// <summary>How many ways a pulse has that is not continuous.</summary>
    public int loops = 5;

    public Ease easeIn = Ease.Flash;
    public Ease easeOut = Ease.Flash;

    private Sequence? seq;

    public bool isActive { get; private set; }

    public void ActivateIn() => Activate(easeIn);

    public void ActivateOut() => Activate(easeOut);

    /// <summary>Puts the object back as it was.</summary>
    public void Deactivate()
    {
        seq!.Rewind();
        isActive = false;
    }

    protected abstract Tween CreatePulse();

    protected override void OnCreated()
    {
        seq = Tweens.Sequence().Append(CreatePulse().With(Ease.Linear)).OwnedBy(this).Paused();
        seq = isContinous ? seq.LoopForever(LoopKind.BackAndForth) : seq.Loop(loops, LoopKind.BackAndForth);
    }

    protected override void OnEnabled()
    {
        if (startOnEnable)
        {
            ActivateIn();
        }
    }

    private void Activate(Ease ease)
    {
        seq!.With(ease).Restart();
        isActive = true;
    }
}
