/*
 * Keeps a handle's position and the matching fraction in step, whichever of the two is set.
 * SetPos, SetProgress and SetPosFromInput each make sure of Init, work out the other value and end
 * in Refresh, which moves the handle and fires ChangedEvent. Init itself also ends in Refresh, so
 * the event fires once for the starting state.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A handle that the finger moves between two ends.</summary>
public class MenuSlider : Touchable
{
    public float minPos;
    public float maxPos;
    public required Transform sliderHandle;

    protected float pos;
    protected float progress;

    private Camera? cam;
    private bool initialized;

    public GameEvent ChangedEvent { get; } = new();

    /// <summary>The handle's place along the slider.</summary>
    public float Pos
    {
        get => pos;
        set => SetPos(value);
    }

    /// <summary>The same as a fraction.</summary>
    public float Progress
    {
        get => progress;
        set => SetProgress(value);
    }

    public void Init()
    {
        if (!initialized)
        {
            // Set before the work, so that a listener that sets Pos during Refresh does not start
            // Init again.
            initialized = true;
            InitInternal();
            Refresh();
        }
    }

    public void SetPos(float pos)
    {
        // Comes first because Init resets the handle to minPos; run later from OnStarted, it would
        // wipe out the value set here.
        Init();
        if (pos != this.pos)
        {
            this.pos = pos;
            progress = ProgressAt(pos);
            Refresh();
        }
    }

    public void SetProgress(float progress)
    {
        Init();
        if (progress != this.progress)
        {
            this.progress = progress;
            // With ends at -100 and 100, a progress of 0.25 gives -100 + 200 * 0.25 = -50.
            pos = minPos + ((maxPos - minPos) * Math.Clamp(progress, 0, 1));
            Refresh();
        }
    }

    /// <summary>Moves the handle below a point of the screen.</summary>
    public void SetPosFromInput(Vector2 screenPoint)
    {
        Init();
        if (cam != null)
        {
            // The point is turned into the slider's local space, the one in which minPos and
            // maxPos are measured. Unlike the setters, this refreshes and fires even when the
            // position stays the same.
            pos = Math.Clamp(Transform.ToLocal(cam.ScreenToWorld(new Vector3(screenPoint, 0))).X, minPos, maxPos);
            progress = ProgressAt(pos);
            Refresh();
        }
    }

    public override void OnTouchDrag() => SetPosFromInput(Input.Pointer);

    public override void OnTouchUp() => SetPosFromInput(Input.Pointer);

    public virtual void InitInternal()
    {
        cam = Camera.Main;
        (pos, progress) = (minPos, 0);
    }

    public virtual void Refresh()
    {
        sliderHandle.LocalPosition = sliderHandle.LocalPosition with { X = pos };
        ChangedEvent.Fire();
    }

    protected override void OnStarted() => Init();

    /// <summary>
    /// Equal ends would divide by zero, so they count as no progress.
    /// </summary>
    private float ProgressAt(float pos) => minPos == maxPos ? 0 : Math.Clamp((pos - minPos) / (maxPos - minPos), 0, 1);
}
