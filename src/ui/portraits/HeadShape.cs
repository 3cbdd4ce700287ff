namespace VortaRun.UI;

/// <summary>The outline of a face: half widths at the temples, cheeks, jaw and chin, and how far down the chin reaches.</summary>
internal sealed record HeadShape(int Temple, int Cheek, int Jaw, int Chin, int Bottom, int Neck)
{
    public static readonly HeadShape Oval = new(45, 43, 36, 10, 179, 29);
    public static readonly HeadShape Heart = new(46, 44, 35, 8, 178, 29);
    public static readonly HeadShape Long = new(45, 44, 39, 12, 183, 29);
    public static readonly HeadShape Square = new(47, 47, 44, 16, 178, 33);
    public static readonly HeadShape Round = new(48, 47, 41, 13, 175, 29);
    public static readonly HeadShape Broad = new(50, 50, 49, 19, 179, 33);
    public static readonly HeadShape Young = new(46, 45, 36, 9, 174, 29);

    public static readonly IReadOnlyList<HeadShape> All = [Oval, Heart, Long, Square, Round, Broad, Young];

    public string Outline =>
        $"M-{Temple} 96C-{Temple} 54 -36 37 0 37C36 37 {Temple} 54 {Temple} 96"
        + $"C{Temple} 112 {Cheek} 120 {Jaw} 138C{Jaw - 2} 154 {Chin + 10} {Bottom - 4} {Chin} {Bottom}"
        + $"Q0 {Bottom + 4} -{Chin} {Bottom}C-{Chin + 10} {Bottom - 4} -{Jaw - 2} 154 -{Jaw} 138"
        + $"C-{Cheek} 120 -{Temple} 112 -{Temple} 96Z";

    /// <summary>The right side from the ear to the chin, just inside the outline.</summary>
    public string RightEdge =>
        $"M{Temple - 1} 100C{Temple - 1} 112 {Cheek - 1} 120 {Jaw - 1} 138"
        + $"C{Jaw - 3} 154 {Chin + 9} {Bottom - 5} {Chin} {Bottom - 1}";
}
