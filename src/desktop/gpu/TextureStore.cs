/*
 * Finds the graphics card's texture for each of the core's textures and makes it when it is
 * missing. Ordinary pictures are sent by Send and kept in uploads, which frees idle ones when they
 * exceed the room; render textures get a RenderTarget that stays until they are released.
 * EndPicture belongs after each picture: it tidies once a second, sends at most one texture ahead
 * of its use, and lets uploads free what is idle. The texture's SentScale is kept in step with
 * what the card holds, and is 0 once the copy is freed.
 */
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Keeps copies of the core's textures on the graphics card while they are in use.</summary>
internal sealed unsafe class TextureStore : IDisposable
{
    /// <summary>
    /// Limits only the copies that no picture shows; those in use may take more.
    /// </summary>
    private const long Room = 18 << 20;
    private const long BytesWorthCollecting = 16 << 20;
    private const int GlMagFilter = 0x2800, GlMinFilter = 0x2801, GlWrapS = 0x2802, GlWrapT = 0x2803;
    private const int GlLinear = 0x2601, GlLinearMipmapLinear = 0x2703, GlNearest = 0x2600;
    private const int GlRepeat = 0x2901, GlClampToEdge = 0x812F;

    private readonly Copies<Texture, Upload> uploads =
        new(Room, static upload => upload.Size, Free);
    private readonly Dictionary<RenderTexture, RenderTarget> targets = [];
    private double nextSweep;
    /// <summary>
    /// Counts the bytes sent since the last collection, while hasSentLately tells whether any were
    /// sent since the last sweep.
    /// </summary>
    private long sentBytes;
    private bool hasSentLately;

    /// <summary>A texture of one white point, for shapes that show no picture.</summary>
    public uint White { get; } = CreateWhite();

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
            // A released texture must not reach TargetOf, which would make it a new target.
            return target.IsReleased ? White : TargetOf(target).Texture;
        }
        // A copy that is larger than asked for is good enough, a smaller one is replaced. A vector
        // picture sent at scale 1 is sent again for 2, and the copy for 2 then serves 1 as well.
        if (!uploads.TryFind(texture, out var upload) || upload.Scale < scale)
        {
            upload = Send(texture, scale);
            uploads.Add(texture, upload);
            // Has to follow Add: that frees the former copy, and Free sets SentScale to 0.
            texture.SentScale = upload.Scale;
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
        var now = GameEngine.Time.UnscaledNow;
        if (now >= nextSweep)
        {
            nextSweep = now + 1;
            CollectSentPixels();
            FreeReleasedTargets();
        }
        // Comes before the uploads are looked through, so that what it finds or sends counts as
        // just used and isn't freed at once.
        SendOneAhead();
        return uploads.EndPicture();
    }

    public void Unload() => uploads.Unload();

    public void Dispose()
    {
        // White stays, because it is raylib's own default texture.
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
        // Only shrinking uses the smaller copies. A texture without them must not get this filter,
        // or it would count as incomplete and show black.
        Rlgl.TextureParameters(texture, GlMinFilter, hasMipmaps ? GlLinearMipmapLinear : filter);
        Rlgl.TextureParameters(texture, GlWrapS, wrap);
        Rlgl.TextureParameters(texture, GlWrapT, wrap);
    }

    /// <summary>One in a picture holds none up; all those of a new street at once would.</summary>
    private void SendOneAhead()
    {
        while (Texture.BegunAhead.TryPeek(out var texture))
        {
            if (texture.Ahead is { IsDrawn: false })
            {
                // It stays first in the queue, and those behind it wait too, until a later picture
                // finds it drawn.
                return;
            }
            Texture.BegunAhead.TryDequeue(out _);
            if (texture.Ahead is { } drawn)
            {
                Find(texture, drawn.Scale);
                // Ends the turn after one. With A from before, then B and C drawn, this picture
                // marks A and sends B; C follows with the next.
                return;
            }
            // It is there from before, and has to stay until it is shown again.
            uploads.TryFind(texture, out _);
        }
    }

    /// <summary>It is read as other pictures are, or a software renderer would make each shader once more for it.</summary>
    private static uint CreateWhite()
    {
        var texture = Rlgl.GetTextureIdDefault();
        SetFilter(texture, isSmooth: true, hasMipmaps: false, repeats: false);
        return texture;
    }

    private static void Free(Upload upload)
    {
        Rlgl.UnloadTexture(upload.Id);
        upload.Texture.SentScale = 0;
    }

    /// <summary>Pixels are of no use once the graphics card has them, but it would take minutes until the collector looked.</summary>
    private void CollectSentPixels()
    {
        // Waits for a sweep without new uploads, so a burst ends in one collection. If 20 MB
        // arrive over three seconds, the sweeps in between only clear hasSentLately, and the first
        // quiet one collects.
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
            id = Rlgl.LoadTexture(pixels, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, image.Levels);
        }
        SetFilter(id, isSmooth: true, texture.HasMipmaps, texture.Wrap == TextureWrap.Repeat);
        // Only vector pictures gain from a larger scale. The others get the greatest number, so
        // Find never sends them again for their scale.
        return new(texture, id, texture.IsVector ? scale : float.MaxValue, image.Pixels.Length);
    }

    private void FreeReleasedTargets()
    {
        foreach (var (texture, target) in targets)
        {
            if (texture.IsReleased)
            {
                target.Dispose();
                // A dictionary allows removal while it is being walked through; adding here would
                // end the loop with an exception.
                targets.Remove(texture);
            }
        }
    }

    private readonly record struct Upload(Texture Texture, uint Id, float Scale, long Size);
}
