/*
 * Builds and updates a row of four boss pictures, each with a tick and a lock in its corner.
 * Create makes the row and attaches the component to it; Setup then sets every picture, tick and
 * lock from the index of the current boss. It can be called again at will, as it switches each
 * mark both on and off.
 */
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The four bosses of a tier in a row: who is beaten, who waits, and who is not to be reached yet.</summary>
public sealed class TierBossProgressIndicator : Component
{
    private const int BossCount = 4;

    public required Picture[] tierBossPics { get; init; }

    public required Element[] checkmarks { get; init; }

    /// <summary>The lock before each boss but the first.</summary>
    public required Element[] lockpads { get; init; }

    public static TierBossProgressIndicator Create()
    {
        var pictures = Make(() => Ui.Picture(null, 86, 100));
        var ticks = Make(() => Ui.Icon("check", 34, Palette.Fine).At(Anchor.LowerRight));
        var locks = Make(() => Ui.Icon("lock", 34, Palette.Soft).At(Anchor.LowerRight));
        var row = Ui.Row(20);
        for (var i = 0; i < BossCount; i++)
        {
            row.Add(Ui.Over(pictures[i], ticks[i], locks[i]));
        }
        // The first boss can always be reached, so his lock is hidden and left out of the array
        // below. Hence lockpads[0] belongs to the second boss.
        locks[0].Hidden();
        return row.Object.AddComponent(new TierBossProgressIndicator
        {
            tierBossPics = pictures,
            checkmarks = ticks,
            lockpads = locks[1..],
        });
    }

    /// <summary>
    /// With currentBoss 1, boss 0 is grey and ticked, boss 1 is plain, and bosses 2 and 3 are
    /// darkened and locked. Each picture needs an id in tierBossIds.
    /// </summary>
    public void Setup(int currentBoss, string[] tierBossIds)
    {
        for (var i = 0; i < tierBossPics.Length; i++)
        {
            var picture = tierBossPics[i];
            picture.Sprite = MenuSprites.GetMapSprite(tierBossIds[i]);
            picture.Color = i > currentBoss ? Color.White * new Color(0.5f, 0.5f, 0.5f) : Color.White;
            picture.Renderer.Material.Set("_GrayscaleFactor", i < currentBoss ? 1 : 0);
            checkmarks[i].Object.SetActive(i < currentBoss);
            if (i > 0)
            {
                lockpads[i - 1].Object.SetActive(i > currentBoss);
            }
        }
    }

    private static Picture[] Make(Func<Picture> make) => [.. Enumerable.Range(0, BossCount).Select(_ => make())];
}
