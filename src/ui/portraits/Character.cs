using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Draws one part of a character, such as a hat, in the character's colours.</summary>
internal delegate void PortraitPart(PortraitSketch sketch, Character who);

/// <summary>What a person of the game looks like.</summary>
internal sealed record Character(string Id)
{
    public Skin Skin { get; init; } = Skin.Fair;

    public HeadShape Head { get; init; } = HeadShape.Oval;

    public bool IsWoman { get; init; }

    public bool IsOld { get; init; }

    public Color Eyes { get; init; } = Color.Hex("4A3423");

    /// <summary>How far the brows drop towards the nose: -4 looks surprised, 5 grim.</summary>
    public float BrowTilt { get; init; } = 1;

    public float BrowWeight { get; init; } = 5;

    /// <summary>0 is calm, 1.5 a clear smile.</summary>
    public float Smile { get; init; }

    public Color Lips { get; init; } = Color.Hex("B15547");

    public HairStyle Hair { get; init; } = HairStyle.Bald;

    public Color HairColor { get; init; } = Color.Hex("15110F");

    public PortraitPart? Beard { get; init; }

    public PortraitPart? Glasses { get; init; }

    public PortraitPart? Hat { get; init; }

    public Color HatColor { get; init; }

    /// <summary>The one thing on the face that nobody else has.</summary>
    public PortraitPart? Mark { get; init; }

    public PortraitPart Wears { get; init; } = Clothes.RollNeck;

    public Color ClothesColor { get; init; } = Color.Hex("232B34");

    /// <summary>The second colour of the clothes: stripes, a tie, what shows below a jacket.</summary>
    public Color TrimColor { get; init; } = Color.Hex("E9EDF0");

    /// <summary>The light that falls from behind on the right.</summary>
    public Color Rim { get; init; }

    /// <summary>Stands behind the figure.</summary>
    public PortraitPart? Backdrop { get; init; }

    public int NeckWidth => Head.Neck - (IsWoman ? 7 : 0);
}
