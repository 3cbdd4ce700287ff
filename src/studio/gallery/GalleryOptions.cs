using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>What the gallery draws, how large, in which language and where to.</summary>
internal sealed class GalleryOptions
{
    public GalleryOptions(ReadOnlySpan<string> arguments)
    {
        for (var i = 0; i < arguments.Length; i++)
        {
            switch (arguments[i])
            {
                case "--only":
                    Only = arguments[++i];
                    break;
                case "--size":
                    var size = arguments[++i].Split('x');
                    (Width, Height) = (int.Parse(size[0]), int.Parse(size[1]));
                    break;
                case "--language":
                    Language = arguments[++i];
                    break;
                case "--quality":
                    Quality = Enum.Parse<QualityLevel>(arguments[++i], ignoreCase: true);
                    break;
                default:
                    Folder = arguments[i];
                    break;
            }
        }
    }

    public string Folder { get; } = "artifacts/gallery";

    /// <summary>Draws only exhibits whose name contains one of these, divided by commas.</summary>
    public string Only { get; } = "";

    public bool Wants(string exhibit) => Only.Split(',').Any(exhibit.Contains);

    /// <summary>The language of the machine that the gallery pretends to run on.</summary>
    public string Language { get; } = "en";

    public QualityLevel Quality { get; } = QualityLevel.Finest;

    public int Width { get; } = 1280;

    public int Height { get; } = 720;
}
