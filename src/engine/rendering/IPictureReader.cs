namespace VortaRun.Engine;

/// <summary>Turns vector drawings and picture files into pixels; the core itself knows no picture format.</summary>
public interface IPictureReader
{
    /// <summary>Draws a whole SVG text, stretched to the given size.</summary>
    PixelImage DrawSvg(string svg, int width, int height);

    /// <summary>Reads a PNG, JPEG or WebP file; an unreadable one throws <see cref="InvalidDataException"/>.</summary>
    PixelImage Decode(ReadOnlySpan<byte> file);
}
