/*
 * Steps the texture offset of a shared material through a grid of cells, at a rate that doesn't
 * depend on the frame rate. OnCreated fetches the material, which SetFrame needs. Play or
 * OnEnabled then starts the Run coroutine, which gathers frame time and hands whole cells on to
 * SetFrame. Without loop, Run ends by hiding the object.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Plays the cells of a picture sheet on a material, the same one on everything that shares it.</summary>
public sealed class AnimatedTextureUV : Component
{
    private const string Picture = "_MainTex";

    private Material mat = null!;
    private Vector2 size;
    private float frameProgress;

    public int colCount { get; init; } = 4;

    public int rowCount { get; init; } = 4;

    public int totalCells { get; init; } = 4;

    /// <summary>Cells a second.</summary>
    public int fps { get; init; } = 10;

    public bool loop { get; init; }

    public bool playOnAwake { get; init; }

    /// <summary>The cell that is shown, row by row from the upper left.</summary>
    public int index { get; private set; }

    public void Play()
    {
        // Waking the object makes OnEnabled start Run, so starting it here too would have two
        // coroutines moving one index.
        if (playOnAwake && !Object.IsActive)
        {
            Object.SetActive(true);
        }
        else
        {
            StartCoroutine(Run);
        }
    }

    public void Stop(bool hide)
    {
        StopAllCoroutines();
        if (hide)
        {
            Object.SetActive(false);
        }
    }

    public void SetFrame(int newIndex)
    {
        index = newIndex;
        // Texture heights count from the bottom, hence the 1. In a 4 by 4 sheet, index 5 gives
        // (0.25, 0.5).
        var offset = new Vector2(size.X * (index % colCount), 1 - size.Y - (size.Y * (index / rowCount)));
        mat.SetTextureOffset(Picture, offset);
    }

    protected override void OnCreated()
    {
        mat = GetComponent<Renderer>()!.SharedMaterial;
        size = new Vector2(1f / rowCount, 1f / colCount);
        mat.SetTextureScale(Picture, size);
    }

    protected override void OnEnabled()
    {
        if (playOnAwake)
        {
            StartCoroutine(Run);
        }
    }

    protected override void OnDisabled() => StopAllCoroutines();

    private IEnumerator Run()
    {
        // With loop set, totalCells must be above 0, or this would spin without ever yielding.
        do
        {
            for (SetFrame(0); index < totalCells;)
            {
                frameProgress += GameEngine.Time.FrameTime * fps;
                yield return null;
                // The fraction is carried over: 2.5 moves two cells and keeps 0.5.
                var passed = (int)frameProgress;
                frameProgress -= passed;
                if (passed > 0)
                {
                    SetFrame(index + passed);
                }
            }
        }
        while (loop);
        Stop(hide: true);
    }
}
