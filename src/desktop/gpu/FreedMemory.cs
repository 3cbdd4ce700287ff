using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>
/// Gives memory that graphics libraries have freed back to the system. On Linux it would otherwise stay with the program: large
/// pictures leave gaps between small things that live on.
/// </summary>
internal static partial class FreedMemory
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int LargePiece = 256 * 1024;

    // A software renderer takes and frees this much for each picture; given back and asked for anew, it cost a fifth of the time.
    private const int PictureSpace = 8 * 1024 * 1024;

    /// <summary>Lets every large piece have pages of its own, which go back the moment it is freed.</summary>
    public static void KeepLargePiecesApart()
    {
        Try(() => SetAllocator(MapThreshold, LargePiece));
        Try(() => SetAllocator(TrimThreshold, PictureSpace));
    }

    public static void ReturnToSystem() => Try(() => Trim(0));

    private static void Try(Func<int> call)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        try
        {
            call();
        }
        catch (Exception exception) when (exception is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, which manages without.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetAllocator(int parameter, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
