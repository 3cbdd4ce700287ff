using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Moves the picture of its renderer on in even steps, round and round.</summary>
public sealed class AnimatedTextureOffsets : Component
{
    private const string Picture = "_MainTex";
    private const float FirstStep = 0.001f;

    private Material mat = null!;

    /// <summary>The part of the picture that each step moves.</summary>
    public required Vector2 offsetSpeed { get; init; }

    /// <summary>Steps a second.</summary>
    public float fps { get; init; } = 1;

    public Vector2 currentOffset { get; private set; }

    protected override void OnStarted()
    {
        mat = GetComponent<Renderer>()!.Material;
        currentOffset = mat.GetSlot(Picture).Offset;
        InvokeRepeating(MoveOn, FirstStep, 1 / fps);
    }

    private void MoveOn()
    {
        var next = currentOffset + offsetSpeed;
        currentOffset = new Vector2(next.X - MathF.Floor(next.X), next.Y - MathF.Floor(next.Y));
        mat.SetTextureOffset(Picture, currentOffset);
    }
}
