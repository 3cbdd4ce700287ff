using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>Linux's sound library fills the terminal with messages when there is no sound card; this keeps it quiet.</summary>
internal static unsafe class AlsaMessages
{
    private const string Library = "libasound.so.2";

    public static void Silence()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setter))
        {
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setter)(&Ignore);
        }
    }

    // It is called with arguments, which a function may leave unread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore()
    {
    }
}
