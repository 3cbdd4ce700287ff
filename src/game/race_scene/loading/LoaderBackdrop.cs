using System.Globalization;
using System.Text;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws the road of a map by night, for the screens that lead to it.</summary>
internal static class LoaderBackdrop
{
    private const int Width = 1366;
    private const int Height = 768;
    private const int Horizon = 430;
    private const int Middle = Width / 2;

    public static Element Create(int mapTier)
    {
        var look = MapLook.ForTier(mapTier);
        var picture = Ui.Picture(
            Art.Drawing($"road {look.Scenery}", Width, Height, () => Draw(look, mapTier)), Length.Fill, Length.Fill);
        picture.IsCovering = true;
        return picture;
    }

    private static string Draw(MapLook look, int mapTier) => $"""
        <defs>
          <radialGradient id="s"><stop offset="0" stop-color="#{look.Glow}" stop-opacity=".75"/><stop offset="1" stop-color="#{look.Glow}" stop-opacity="0"/></radialGradient>
          <linearGradient id="f" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#06080B" stop-opacity="0"/><stop offset="1" stop-color="#06080B"/></linearGradient>
        </defs>
        <rect width="{Width}" height="{Height}" fill="#{look.Sky}"/>
        <ellipse cx="{Middle}" cy="{Horizon}" rx="560" ry="250" fill="url(#s)"/>
        {DrawHouses(mapTier)}
        <path d="M0 {Horizon}H{Width}V{Height}H0Z" fill="#0A0E13"/>
        <path d="M{Middle - 14} {Horizon}H{Middle + 14}L{Width + 200} {Height}H-200Z" fill="#12181F"/>
        {DrawEdge(look.EdgeLeft, -1)}
        {DrawEdge(look.EdgeRight, 1)}
        <path d="M{Middle} {Horizon + 12}V{Height}" stroke="#F3F7FA" stroke-width="7" stroke-dasharray="14 26 30 50 70 90" stroke-opacity=".5"/>
        <rect y="420" width="{Width}" height="348" fill="url(#f)"/>
        """;

    private static string DrawEdge(string color, int side)
    {
        var (near, far) = (Middle + (side * 900), Middle + (side * 22));
        return $"""
            <path d="M{far} {Horizon}L{near} {Height}" stroke="#{color}" stroke-width="26" stroke-opacity=".16"/>
            <path d="M{far} {Horizon}L{near} {Height}" stroke="#{color}" stroke-width="5"/>
            """;
    }

    // Houses grow towards the edges of the picture, as beside a road.
    private static string DrawHouses(int mapTier)
    {
        var (chance, houses) = (new RandomSource(mapTier), new StringBuilder());
        for (float distance = 40; distance < Middle; distance *= 1.32f)
        {
            foreach (var side in new[] { -1, 1 })
            {
                var (width, height) = (distance * 0.36f, distance * chance.Range(0.35f, 0.72f));
                var left = Middle + (side > 0 ? distance : -distance - width);
                houses.Append(CultureInfo.InvariantCulture, $"""<rect x="{left:F0}" y="{Horizon - height:F0}" width="{width:F0}" height="{height:F0}" fill="#090D12"/>""");
                for (var window = 0; window < 14; window++)
                {
                    var (x, y) = (left + (width * chance.Range(0.08f, 0.86f)), Horizon - (height * chance.Range(0.12f, 0.95f)));
                    houses.Append(CultureInfo.InvariantCulture, $"""<rect x="{x:F0}" y="{y:F0}" width="{distance / 60:F1}" height="{distance / 45:F1}" fill="#FFD9A0" fill-opacity="{chance.Range(0.15f, 0.7f):F2}"/>""");
                }
            }
        }
        return houses.ToString();
    }
}
