/*
 * Holds haircuts as SVG path data that Portrait lays around a head. In these coordinates x 0 is
 * the middle line of the face, y grows downwards and the skull tops out at 37, so a cut has to
 * begin above that to cover it. Portrait fills Back before the body and the face, and Front, Shine
 * and Strands after them, so one style can lie both behind and before the head. The colours come
 * from the character, which lets the fixed instances here be shared.
 */
namespace VortaRun.UI;

/// <summary>The shapes of a haircut.</summary>
/// <param name="Front">The hair over the forehead and the temples.</param>
/// <param name="Shine">Where the light from the left lies on it.</param>
/// <param name="Back">What hangs or stands behind the head.</param>
/// <param name="Strands">Lines that part the hair.</param>
internal sealed record HairStyle(string Front, string Shine = "", string Back = "", string Strands = "", bool CoversEars = false)
{
    /// <summary>
    /// The empty Front makes DrawHair return at once and the empty Back is skipped in Draw, so no
    /// hair shape is written.
    /// </summary>
    public static readonly HairStyle Bald = new("");

    /// <summary>
    /// The front falls past the ears, so CoversEars keeps DrawBody from drawing them. The hairline
    /// climbs to a parting at (-18, 50), left of the middle.
    /// </summary>
    public static readonly HairStyle Bob = new(
        "M-56 140C-66 58 -44 21 0 21C44 21 66 58 56 140C50 150 44 150 40 146C46 120 46 90 38 70Q10 74 -18 50"
            + "C-28 66 -40 76 -42 96C-44 120 -42 134 -40 146C-46 152 -54 150 -56 140Z",
        Shine: "M-48 78C-44 46 -24 32 -4 30C-22 42 -40 60 -46 110Z",
        Back: "M-58 150C-66 60 -44 20 0 20C44 20 66 60 58 150L34 156H-34Z",
        CoversEars: true);

    public static readonly HairStyle Short = new(
        "M-48 98C-57 50 -42 28 0 27C42 28 57 50 48 98L43 94C42 82 38 68 28 62Q10 58 0 62Q-10 58 -28 62"
            + "C-38 68 -42 82 -43 94Z",
        Shine: "M-34 44C-20 32 10 30 26 36C6 36 -16 42 -34 58Z");

    /// <summary>
    /// The crown reaches 33, only 4 above the skull, where Short reaches 27. With no Shine given,
    /// an empty path is written, which SVG does not render.
    /// </summary>
    public static readonly HairStyle Crop = new(
        "M-48 96C-51 50 -39 34 0 33C39 34 51 50 48 96L43 92C42 82 38 70 28 64Q10 60 0 66Q-10 60 -28 64"
            + "C-38 70 -42 82 -43 92Z");

    /// <summary>
    /// A strip that stays within 18 of the middle line and leaves the temples bare. Its tip at y 2
    /// lands at 12 in the picture, because the sketch moves everything down by 10.
    /// </summary>
    public static readonly HairStyle Mohawk = new(
        "M-14 66C-18 30 -12 6 4 2C20 8 20 36 14 66Q0 60 -14 66Z",
        Shine: "M-6 50C-8 30 -4 14 3 10C2 24 0 38 -1 56Z");

    public static readonly HairStyle Waves = new(
        "M-56 150C-46 130 -60 110 -56 88C-56 44 -34 22 6 22C42 22 60 50 56 92C60 112 46 126 56 152"
            + "C44 140 42 96 34 70C14 74 -10 66 -20 48C-26 66 -40 74 -42 94C-42 120 -46 140 -56 150Z",
        Shine: "M-48 88C-46 52 -28 36 -12 32C-28 46 -40 66 -46 112Z",
        Back: "M-60 196C-76 150 -54 130 -62 96C-60 40 -38 18 2 18C44 18 62 44 62 96C56 130 76 160 58 200L30 190H-34Z",
        CoversEars: true);

    /// <summary>
    /// The volume lies in Back, while Front only frames the forehead. The ears are drawn after Back
    /// and so stand out against it.
    /// </summary>
    public static readonly HairStyle Afro = new(
        "M-48 98C-60 50 -34 24 0 24C34 24 60 50 48 98L43 90C42 72 34 62 0 60C-34 62 -42 72 -43 90Z",
        Shine: "M-48 40C-36 16 -8 10 12 14C-14 18 -36 34 -48 62Z",
        Back: "M0 2C52 2 74 44 66 84C64 110 52 118 44 118H-44C-52 118 -64 110 -66 84C-74 44 -52 2 0 2Z");

    /// <summary>
    /// Strands holds five separate strokes from the crown towards the hairline. Back hangs down to
    /// about 200, where clothes drawn later can cover it.
    /// </summary>
    public static readonly HairStyle Braids = new(
        "M-48 104C-56 50 -41.5 29 0 28C41.5 29 56 50 48 104L43 100C42 82 38 66 28 60Q10 56 0 52Q-10 56 -28 60"
            + "C-38 66 -42 82 -43 100Z",
        Back: "M-56 200C-70 100 -56 40 -40 34H40C58 40 70 100 56 204C48 210 42 204 42 196L40 120H-40L-42 194"
            + "C-44 206 -52 208 -56 200Z",
        Strands: "M-4 28L-3 52M-22 31L-16 56M16 30L12 54M-37 42L-28 64M34 40L26 62");

    public static readonly HairStyle Curls = new(
        "M-50 100C-60 92 -58 80 -52 76C-60 64 -52 54 -45 52C-48 38 -34 32 -26 34C-24 22 -6 20 0 27"
            + "C8 18 26 22 28 34C40 30 50 42 46 52C56 56 58 68 52 76C58 82 58 94 50 100L44 92C46 78 38 72 34 64"
            + "C26 70 18 60 12 64C4 70 -6 60 -12 64C-20 70 -28 62 -32 68C-40 74 -44 82 -44 92Z",
        Shine: "M-38 50C-30 38 -16 40 -12 34C0 42 10 32 20 38C4 44 -20 46 -38 60Z");

    public static readonly HairStyle Quiff = new(
        "M-48 98C-54 70 -48 50 -40 42C-34 20 2 6 34 20C50 28 56 60 48 98L43 90C43 74 39 64 32 58Q4 62 -28 60"
            + "C-38 68 -42 80 -43 92Z",
        Shine: "M-30 40C-20 20 8 14 30 24C10 22 -12 30 -30 50Z");

    /// <summary>
    /// The knot sits to the right in Back. Its lower left lies under Front, so only the part beyond
    /// the head's outline shows.
    /// </summary>
    public static readonly HairStyle Bun = new(
        "M-48 104C-56 48 -34 25 0 25C34 25 56 48 48 104L44 92C42 74 20 60 4 50C-16 62 -40 72 -44 94Z",
        Shine: "M-34 50C-22 34 0 30 8 32C-10 38 -24 48 -34 64Z",
        Back: "M18 40C14 6 58 4 58 32C58 46 46 54 34 50Z");

    public static readonly HairStyle Slick = new(
        "M-49 100C-56 46 -30 22 4 22C40 22 56 50 49 100L44 92C44 78 40 62 30 54Q0 48 -28 60"
            + "C-38 66 -43 80 -44 94Z",
        Shine: "M-32 52C-16 34 14 30 34 44C12 38 -14 44 -32 58Z");

    public static readonly HairStyle Fringe = new(
        "M-46 96C-50 84 -48 70 -44 62C-40 30 -10 16 22 22C58 28 60 64 52 112C46 108 44 84 36 70Q0 68 -26 52"
            + "C-36 62 -42 78 -42 92Z",
        Shine: "M-24 44C-8 28 20 26 38 40C14 34 -8 40 -24 50Z");

    public static readonly HairStyle Topknot = new(
        "M-48 94C-54 50 -40.5 31 0 30C40.5 31 54 50 48 94L43 90C42 82 38 64 28 58Q10 54 0 56Q-10 54 -28 58"
            + "C-38 64 -42 82 -43 90Z",
        Shine: "M-30 44C-14 32 12 30 28 38C8 36 -14 42 -30 54Z",
        Back: "M-16 26C-20 4 20 4 16 26Z");

    /// <summary>
    /// Front reaches down to 176 and is drawn after the clothes, so its ends fall over them, while
    /// Back, down to 216, stays behind.
    /// </summary>
    public static readonly HairStyle Straight = new(
        "M-54 170C-66 60 -42 21 0 21C42 21 66 60 56 176C48 150 48 90 36 72C20 66 6 56 -2 46"
            + "C-10 62 -34 72 -41 92C-46 120 -44 150 -54 170Z",
        Shine: "M-48 90C-44 50 -24 34 -6 30C-24 46 -40 70 -48 130Z",
        Back: "M-56 216C-70 60 -46 20 0 20C46 20 70 60 58 216L34 200H-36Z",
        CoversEars: true);

    /// <summary>
    /// The tail is in Back and hangs on the right side only, so the head and the neck hide whatever
    /// of it passes behind them.
    /// </summary>
    public static readonly HairStyle Ponytail = new(
        "M-48 100C-55 50 -41 30 0 29C41 30 55 50 48 100L43 96C42 82 38 64 28 58Q10 54 0 55Q-10 54 -28 58"
            + "C-38 64 -42 82 -43 96Z",
        Shine: "M-32 46C-16 32 10 30 28 36C8 36 -16 44 -32 58Z",
        Back: "M36 40C72 30 84 84 66 140C62 150 54 150 54 140C60 100 52 78 38 70Z");

    /// <summary>
    /// The hairline peaks at (-16, 46), which puts the parting on the lit side.
    /// </summary>
    public static readonly HairStyle SideParting = new(
        "M-49 99C-57 48 -36 26 -6 25C36 20 58 50 49 99L43 92C44 76 38 66 34 62Q6 64 -16 46Q-22 62 -36 70"
            + "C-42 78 -43 86 -44 94Z",
        Shine: "M-12 40Q10 28 36 46Q12 42 -12 46Z");
}
