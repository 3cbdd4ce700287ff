namespace VortaRun.UI;

/// <summary>Says which of several pages is open: by dots, or in figures when there are too many of them.</summary>
public sealed class PageDots : Pile
{
    private const int MostDots = 12;
    private const float DotSize = 10;

    private readonly List<Picture> dots = [];

    public required Stack Row { get; init; }

    public required Label Figures { get; init; }

    /// <param name="current">Counted from 0.</param>
    public void Show(int current, int count)
    {
        var hasDots = count <= MostDots;
        Row.Object.SetActive(hasDots);
        Figures.Object.SetActive(!hasDots);
        Figures.Text = $"{current + 1} / {count}";
        while (hasDots && dots.Count < count)
        {
            dots.Add(Ui.Picture(Art.Disc, DotSize, DotSize));
            Row.Add(dots[^1]);
        }
        for (var i = 0; i < dots.Count; i++)
        {
            dots[i].Object.SetActive(i < count);
            dots[i].Width = dots[i].Height = i == current ? DotSize + 2 : DotSize;
            dots[i].Color = Palette.Headlight.WithAlpha(i == current ? 1 : 0.3f);
        }
    }
}
