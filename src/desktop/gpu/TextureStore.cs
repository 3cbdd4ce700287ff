using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's textures on the graphics card while they are in use.</summary>
internal sealed unsafe class TextureStore : IDisposable
{
    private const long Room = 10 << 20;
    private const long BytesWorthCollecting = 16 << 20;
    private const int GlMagFilter = 0x2800, GlMinFilter = 0x2801, GlWrapS = 0x2802, GlWrapT = 0x2803;
    private const int GlLinear = 0x2601, GlLinearMipmapLinear = 0x2703, GlNearest = 0x2600;
    private const int GlRepeat = 0x2901, GlClampToEdge = 0x812F;

    private readonly Copies<Texture, Upload> uploads =
        new(Room, static upload => upload.Size, static upload => Rlgl.UnloadTexture(upload.Id));
    private readonly Dictionary<RenderTexture, RenderTarget> targets = [];
    private double nextSweep;
    private long sentBytes;
    private bool hasSentLately;

    /// <summary>A texture of one white point, for shapes that show no picture.</summary>
    public uint White { get; } = Rlgl.GetTextureIdDefault();

    public bool IsRehearsing
    {
        set => uploads.IsRehearsing = value;
    }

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
        if (!uploads.TryFind(texture, out var upload) || upload.Scale < scale)
        {
            upload = Send(texture, scale);
            uploads.Add(texture, upload);
        }
        return upload.Id;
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

    /// <inheritdoc cref="Copies{TThing, TCopy}.EndPicture"/>
    public bool EndPicture()
    {
        var now = GameEngine.Clock.RealTime;
        if (now >= nextSweep)
        {
            nextSweep = now + 1;
            CollectSentPixels();
            FreeReleasedTargets();
        }
        return uploads.EndPicture();
    }

    public void Unload() => uploads.Unload();

    public void Dispose()
    {
        uploads.Dispose();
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

    private Upload Send(Texture texture, float scale)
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
        return new(id, texture.IsVector ? scale : float.MaxValue, image.Pixels.Length * (texture.HasMipmaps ? 4L : 3L) / 3);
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

    private readonly record struct Upload(uint Id, float Scale, long Size);
}
