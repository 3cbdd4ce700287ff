using System.Runtime.InteropServices;

namespace VortaRun.Vector;

/// <summary>
/// Finds where a line may end, with the dictionaries and rules of the ICU library that .NET itself relies on: Thai is
/// written without blanks, and Chinese and Japanese forbid some signs at the edges of a line.
/// </summary>
internal static unsafe class LineBreaks
{
    private const int LineIterator = 2;
    private const int Done = -1;

    private static readonly Lazy<IcuFunctions?> Icu = new(IcuFunctions.Load);

    /// <summary>Tells before which characters a new line may begin.</summary>
    public static bool[] Find(string text)
    {
        var breaks = new bool[text.Length];
        if (Icu.Value is not { } icu || !FindWithIcu(icu, text, breaks))
        {
            for (var i = 1; i < text.Length; i++)
            {
                breaks[i] = char.IsWhiteSpace(text[i - 1]) && !char.IsWhiteSpace(text[i]);
            }
        }
        for (var i = 1; i < text.Length; i++)
        {
            breaks[i] &= !ReadingDirection.IsInsideNumber(text, i - 1) && !IsInsideKoreanWord(text, i);
        }
        return breaks;
    }

    /// <summary>The library would end lines between any two syllables, but Koreans read words divided by blanks.</summary>
    private static bool IsInsideKoreanWord(string text, int at) =>
        !char.IsWhiteSpace(text[at - 1]) && (text[at - 1] is >= '가' and <= '힣' || text[at] is >= '가' and <= '힣');

    private static bool FindWithIcu(IcuFunctions icu, string text, bool[] breaks)
    {
        fixed (char* characters = text)
        fixed (byte* locale = "en\0"u8)
        {
            var error = 0;
            var iterator = icu.Open(LineIterator, locale, characters, text.Length, &error);
            if (error > 0 || iterator == 0)
            {
                return false;
            }
            for (var at = icu.Next(iterator); at != Done; at = icu.Next(iterator))
            {
                if (at < text.Length)
                {
                    breaks[at] = true;
                }
            }
            icu.Close(iterator);
            return true;
        }
    }

    /// <summary>The functions used of the library, whose names carry its version on Linux.</summary>
    private sealed record IcuFunctions(nint OpenAddress, nint NextAddress, nint CloseAddress)
    {
        private const int OldestVersion = 50;
        private const int NewestVersion = 120;

        public nint Open(int type, byte* locale, char* text, int length, int* error) =>
            ((delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint>)OpenAddress)(type, locale, text, length, error);

        public int Next(nint iterator) => ((delegate* unmanaged[Cdecl]<nint, int>)NextAddress)(iterator);

        public void Close(nint iterator) => ((delegate* unmanaged[Cdecl]<nint, void>)CloseAddress)(iterator);

        public static IcuFunctions? Load()
        {
            foreach (var name in (string[])["icu", "icuuc", "libicucore.dylib"])
            {
                if (NativeLibrary.TryLoad(name, out var library) && Bind(library, "") is { } functions)
                {
                    return functions;
                }
            }
            for (var version = NewestVersion; version >= OldestVersion; version--)
            {
                if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out var library) && Bind(library, $"_{version}") is { } functions)
                {
                    return functions;
                }
            }
            return null;
        }

        private static IcuFunctions? Bind(nint library, string suffix) =>
            NativeLibrary.TryGetExport(library, "ubrk_open" + suffix, out var open)
            && NativeLibrary.TryGetExport(library, "ubrk_next" + suffix, out var next)
            && NativeLibrary.TryGetExport(library, "ubrk_close" + suffix, out var close)
                ? new(open, next, close)
                : null;
    }
}
