namespace VortaRun.Engine;

/// <summary>A texture that cameras draw into; its owner releases it. It stays blank without a window.</summary>
public sealed class RenderTexture(int width, int height, string name = "") : Texture(name, width, height, null), IDisposable
{
    /// <summary>True once the owner has released it: it is neither drawn into nor shown any more.</summary>
    public bool IsReleased { get; private set; }

    public void Dispose() => IsReleased = true;
}
