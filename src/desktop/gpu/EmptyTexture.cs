using System.Runtime.InteropServices;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>Makes textures that are filled later. They have no smaller copies of themselves.</summary>
internal static unsafe partial class EmptyTexture
{
    private const uint FlatTexture = 0x0DE1;

    public static uint Create(int width, int height, PixelFormat format)
    {
        var isSizedLater = OperatingSystem.IsLinux();
        uint id = isSizedLater ? Rlgl.LoadTexture(null, 1, 1, format, 1) : Rlgl.LoadTexture(null, width, height, format, 1);
        TextureStore.SetFilter(id, isSmooth: true, hasMipmaps: false, repeats: false);
        if (isSizedLater)
        {
            // Mesa's drivers take a third more room for smaller copies, unless the filter was set before the size.
            uint stored, given, type;
            Rlgl.GetGlTextureFormats(format, &stored, &given, &type);
            Rlgl.EnableTexture(id);
            SetSize(FlatTexture, level: 0, (int)stored, width, height, border: 0, given, type, pixels: null);
            Rlgl.DisableTexture();
        }
        return id;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glTexImage2D")]
    private static partial void SetSize(uint target, int level, int stored, int width, int height, int border, uint given, uint type, void* pixels);
}
