using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>The game cannot open a window on this machine.</summary>
public sealed class NoDisplayException()
    : CannotStartException("Vorta Run found no screen to open its window on, or no graphics driver with OpenGL 3.3.");
