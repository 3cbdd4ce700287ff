/*
 * Lays out four boss faces in a row, joined by short lines, and puts the TierBossProgressIndicator
 * that drives them on the row's own object. Create makes the parts as arrays first, because both
 * the row and the indicator need them. Faces start without a sprite and ticks start hidden, so the
 * row shows no standing until the indicator's Setup has run.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the row of a tier's bosses.</summary>
internal static class BossStrip
{
    private const int BossCount = 4;
    private const float FaceSize = 84;
    private const float LineWidth = 20;

    public static TierBossProgressIndicator Create()
    {
        var faces = Make(BossCount, _ => Ui.Picture(null, FaceSize, FaceSize));
        var ticks = Make(BossCount, _ => Ui.Picture(DrawTick(), 34, 34).At(Anchor.LowerRight, 4, -4).Hidden());
        var lines = Make(BossCount - 1, _ => Ui.Round(1.5f, Palette.Headlight).Sized(LineWidth, 3));
        var locks = Make(BossCount - 1, _ => Ui.Icon("lock", 34, Palette.Headlight));
        var row = Ui.Row(6).Named("bosses");
        for (var i = 0; i < BossCount; i++)
        {
            row.Add(Ui.Over(Ui.Picture(Art.Plate(FaceSize, Palette.Panel, Palette.Line, 2), FaceSize, FaceSize), faces[i], ticks[i]));
            // Four faces have three gaps, so no line follows the last one.
            if (i < BossCount - 1)
            {
                row.Add(lines[i]);
            }
        }
        // The locks lie over the faces that they keep away.
        for (var i = 1; i < BossCount; i++)
        {
            // The parent of a face is the pile built for it above, so this must come after the row
            // is filled. Lock i - 1 goes on face i: locks[0] covers the second boss, and the first
            // has none.
            faces[i].Transform.Parent!.Object.GetComponent<Pile>()!.Add(locks[i - 1]);
        }
        return row.Object.AddComponent(new TierBossProgressIndicator
        {
            tierBossPics = faces,
            lines = lines,
            checkmarks = ticks,
            lockpads = locks,
            lockParticles = Sparks.Create(row.Transform, Palette.Act),
        });
    }

    private static T[] Make<T>(int count, Func<int, T> make) => [.. Enumerable.Range(0, count).Select(make)];

    private static Sprite DrawTick() => Art.Drawing("boss tick", 34, 34, () => $"""
        <circle cx="17" cy="17" r="16" fill="{Art.Hex(Palette.Fine)}" stroke="{Art.Hex(Palette.Night)}" stroke-width="2"/>
        <path d="M9 18L15 24L26 11" fill="none" stroke="{Art.Hex(Palette.Ink)}" stroke-width="3.6" stroke-linecap="round" stroke-linejoin="round"/>
        """);
}
