using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Finds the picture of an upgrade by its name, such as "turbo_3".</summary>
public static class PartPictures
{
    public static Sprite? Find(string name)
    {
        var parts = name.Split('_');
        return parts.Length == 2
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var stage)
            && PartDrawings.Find(parts[0], stage) is { } drawing
                ? new Sprite(Texture.FromSvg(PartSketch.Finish(drawing, stage), name)) { Name = name }
                : null;
    }
}
