using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The frame of one reward in a row of them: the one whose turn it is has a bright edge, a special one shines.</summary>
public abstract class RewardTile : Pile
{
    private static readonly Func<float, Sprite> Plain = Art.Surface("reward", 10, Color.Hex("1C2630"), Color.Hex("10161D"), 0.2f);
    private static readonly Func<float, Sprite> Current = Art.Outlined("reward current", 10, Color.Hex("1C2630"), Palette.Act, 3);
    private static readonly Func<float, Sprite> Special = Art.Outlined("reward special", 10, Color.Hex("2B2617"), Palette.Gold, 2);

    public Surface bg { get; } = Ui.Surface(Plain);

    public Picture glow { get; } = Ui.Picture(Art.Glow(Palette.Gold), Length.Fill, Length.Fill).Hidden();

    public void SetUnderlay(bool isCurrent, bool isSpecial)
    {
        bg.Art = isCurrent ? Current : isSpecial ? Special : Plain;
        glow.Object.SetActive(isSpecial);
    }

    /// <summary>Puts what the tile shows into its frame.</summary>
    protected void Fill(Element content)
    {
        Add(bg);
        Add(glow);
        Add(content);
    }
}
