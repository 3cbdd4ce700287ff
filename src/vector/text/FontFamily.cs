using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>A shipped family: its files by weight, opened when they are first needed.</summary>
internal sealed class FontFamily
{
    private readonly Dictionary<(FontWeight Weight, bool Italic), int> faces = [];

    public FontFamily(string name, float scale = 1)
    {
        Name = name;
        Scale = scale;
    }

    public string Name { get; }

    /// <summary>Scripts without capitals look too large beside Latin at the same size.</summary>
    public float Scale { get; }

    public void Add(FontWeight weight, bool italic, int face) => faces[(weight, italic)] = face;

    /// <summary>The face for a weight; italics exist only where a family leans, otherwise the text stands upright.</summary>
    public int FaceFor(FontWeight weight, bool italic)
    {
        if (italic && faces.TryGetValue((FontWeight.ExtraBold, true), out var leaning))
        {
            return leaning;
        }
        return faces.TryGetValue((weight, false), out var exact) ? exact : faces[(FontWeight.Bold, false)];
    }
}
