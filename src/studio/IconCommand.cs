/*
 * Draws one SVG at several sizes, encodes each as PNG and packs them into an ICO and an ICNS file.
 * Run reads the drawing from the assets beside the program and hands the same Draw function to
 * both writers. Each writer draws all its pictures before it writes any lengths, because the heads
 * hold sizes that are only known then.
 */
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>Draws the program's icon into the files that Windows and macOS read it from.</summary>
internal static class IconCommand
{
    private static readonly int[] WindowsSizes = [16, 24, 32, 48, 64, 256];

    /// <summary>The kind that macOS knows each size by.</summary>
    private static readonly (string Kind, int Size)[] MacSizes = [("icp4", 16), ("icp5", 32), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    public static int Run(string folder)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var art = new VectorArt(assets);
        var drawing = File.ReadAllText(Path.Combine(assets, "icons", "vorta-run.svg"));
        Directory.CreateDirectory(folder);
        WriteWindowsIcon(Path.Combine(folder, "VortaRun.ico"), Draw);
        WriteMacIcon(Path.Combine(folder, "VortaRun.icns"), Draw);
        return 0;

        byte[] Draw(int size) => PngFile.Encode(art.Pictures.DrawSvg(drawing, size, size));
    }

    private static void WriteWindowsIcon(string path, Func<int, byte[]> draw)
    {
        const int HeadLength = 6;
        const int EntryLength = 16;
        using var file = new BinaryWriter(File.Create(path));
        // Three 16-bit numbers, low byte first: zero, type 1 for an icon, and the count of
        // pictures.
        file.Write([0, 0, 1, 0, (byte)WindowsSizes.Length, 0]);
        byte[][] pictures = [.. WindowsSizes.Select(draw)];
        // The first picture follows the whole table: 6 + 16 * 6 = 102 bytes in. Each entry then
        // moves the place on by its picture's length, so the pictures must be written in the
        // table's order.
        var place = HeadLength + EntryLength * pictures.Length;
        foreach (var (size, picture) in WindowsSizes.Zip(pictures))
        {
            // 256 doesn't fit into the byte and is written as none; then come the colours: one plane of 32 bits.
            file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            file.Write(picture.Length);
            file.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures)
        {
            file.Write(picture);
        }
    }

    private static void WriteMacIcon(string path, Func<int, byte[]> draw)
    {
        const int HeadLength = 8;
        (string Kind, byte[] Picture)[] parts = [.. MacSizes.Select(item => (item.Kind, draw(item.Size)))];
        using var file = new BinaryWriter(File.Create(path));
        // Lengths in this format include their own head, so the total counts 8 bytes for the file
        // and 8 more for each part.
        WriteHead("icns", HeadLength + parts.Sum(part => HeadLength + part.Picture.Length));
        foreach (var (kind, picture) in parts)
        {
            WriteHead(kind, HeadLength + picture.Length);
            file.Write(picture);
        }

        void WriteHead(string kind, int length)
        {
            // Written as bytes, because BinaryWriter puts a length before a string.
            file.Write(System.Text.Encoding.ASCII.GetBytes(kind));
            // The format wants the high byte first and BinaryWriter writes the low one first, so
            // the number is turned round: 264 becomes 00 00 01 08.
            file.Write(System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(length));
        }
    }
}
