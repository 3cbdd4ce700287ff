using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's textures on the graphics card while they are in use.</summary>
internal sealed unsafe class TextureStore : IDisposable
{
    // Longer than a race: its end is made ready before its start.
    private const double SecondsKept = 90;
    private const double SecondsKeptWhenUnloading = 3;
    private const long BytesWorthCollecting = 16 << 20;
    private const int GlMagFilter = 0x2800, GlMinFilter = 0x2801, GlWrapS = 0x2802, GlWrapT = 0x2803;
    private const int GlLinear = 0x2601, GlLinearMipmapLinear = 0x2703, GlNearest = 0x2600;
    private const int GlRepeat = 0x2901, GlClampToEdge = 0x812F;

    private readonly Dictionary<Texture, Entry> entries = [];
    private readonly Dictionary<RenderTexture, RenderTarget> targets = [];
    private readonly List<Texture> stale = [];
    private double nextSweep;
    private long sentBytes;
    private bool hasSentLately;

    /// <summary>A texture of one white point, for shapes that show no picture.</summary>
    public uint White { get; } = Rlgl.GetTextureIdDefault();

    public uint FindForScene(Texture? texture) => Find(texture, texture?.SceneScale ?? 1);

    public uint Find(Texture? texture, float scale = 1)
    {
        if (texture is null)
        {
            return White;
        }
        if (texture is RenderTexture target)
        {
            return target.IsReleased ? White : TargetOf(target).Texture;
        }
        if (!entries.TryGetValue(texture, out var entry) || entry.Scale < scale)
        {
            if (entry is not null)
            {
                Rlgl.UnloadTexture(entry.Id);
            }
            entry = new(Upload(texture, scale), texture.IsVector ? scale : float.MaxValue);
            entries[texture] = entry;
        }
        entry.LastUse = GameEngine.Clock.RealTime;
        return entry.Id;
    }

    public RenderTarget TargetOf(RenderTexture texture)
    {
        if (!targets.TryGetValue(texture, out var target))
        {
            target = new(texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, hasDepth: true);
            targets[texture] = target;
        }
        return target;
    }

    /// <summary>Frees what nobody has shown for a long time; it is made again when wanted.</summary>
    public void EndFrame()
    {
        var now = GameEngine.Clock.RealTime;
        if (now >= nextSweep)
        {
            nextSweep = now + 1;
            CollectSentPixels();
            Free(SecondsKept);
            FreeReleasedTargets();
        }
    }

    /// <summary>Frees all that isn't on the screen now.</summary>
    public void Unload()
    {
        Free(SecondsKeptWhenUnloading);
        FreedMemory.ReturnToSystem();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
        {
            Rlgl.UnloadTexture(entry.Id);
        }
        foreach (var target in targets.Values)
        {
            target.Dispose();
        }
    }

    public static void SetFilter(uint texture, bool isSmooth, bool hasMipmaps, bool repeats)
    {
        int wrap = repeats ? GlRepeat : GlClampToEdge;
        int filter = isSmooth ? GlLinear : GlNearest;
        Rlgl.TextureParameters(texture, GlMagFilter, filter);
        Rlgl.TextureParameters(texture, GlMinFilter, hasMipmaps ? GlLinearMipmapLinear : filter);
        Rlgl.TextureParameters(texture, GlWrapS, wrap);
        Rlgl.TextureParameters(texture, GlWrapT, wrap);
    }

    /// <summary>Pixels are of no use once the graphics card has them, but it would take minutes until the collector looked.</summary>
    private void CollectSentPixels()
    {
        if (sentBytes >= BytesWorthCollecting && !hasSentLately)
        {
            sentBytes = 0;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
        hasSentLately = false;
    }

    private uint Upload(Texture texture, float scale)
    {
        FirstUses.Note("texture", texture.Name);
        var image = texture.GetPixels(scale);
        (sentBytes, hasSentLately) = (sentBytes + image.Pixels.Length, true);
        uint id;
        fixed (byte* pixels = image.Pixels)
        {
            id = Rlgl.LoadTexture(pixels, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        }
        if (texture.HasMipmaps)
        {
            int count = 1;
            Rlgl.GenTextureMipmaps(id, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, &count);
        }
        SetFilter(id, isSmooth: true, texture.HasMipmaps, texture.Wrap == TextureWrap.Repeat);
        return id;
    }

    private void Free(double secondsKept)
    {
        var oldest = GameEngine.Clock.RealTime - secondsKept;
        foreach (var (texture, entry) in entries)
        {
            if (entry.LastUse < oldest)
            {
                Rlgl.UnloadTexture(entry.Id);
                stale.Add(texture);
            }
        }
        foreach (var texture in stale)
        {
            entries.Remove(texture);
        }
        stale.Clear();
    }

    private void FreeReleasedTargets()
    {
        foreach (var (texture, target) in targets)
        {
            if (texture.IsReleased)
            {
                target.Dispose();
                targets.Remove(texture);
            }
        }
    }

    private sealed record Entry(uint Id, float Scale)
    {
        public double LastUse { get; set; }
    }
}
