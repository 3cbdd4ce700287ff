/*
 * Adds a row of developer buttons to the versus pane. Each one acts on the tier that the pane has
 * at the moment of the click and goes through VersusManager, except for the key, which goes to
 * SocialPromotion.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Lets a developer change points and streak, and have opponents, a board and keys for the free car that nobody sent.</summary>
public sealed class VersusTools : Component
{
    private const int Row = 1;
    private const int PointStep = 10;

    public required VersusPane pane { get; init; }

    private static VersusManager Versus => VersusManager.Instance;

    protected override void OnFrame()
    {
        if (GUIGrid.Button(0, Row, $"+{PointStep}"))
        {
            Versus.ChangeVersusPoints(pane.tier, PointStep);
        }
        if (GUIGrid.Button(1, Row, $"-{PointStep}"))
        {
            Versus.ChangeVersusPoints(pane.tier, -PointStep);
        }
        if (GUIGrid.Button(2, Row, "Streak"))
        {
            // Goes one step up and wraps to 0 after the maximum: with a maximum of 5, step 4
            // becomes 5 and 5 becomes 6 % 6 = 0.
            Versus.DebugSetStreak(pane.tier, (Versus.GetStreakStep(pane.tier) + 1) % (Versus.GetStreakMax(pane.tier) + 1));
            pane.Refresh();
        }
        if (GUIGrid.Button(3, Row, "Opponents"))
        {
            // The pane's Refresh is handed over as a callback.
            Versus.GetDebugReplays(pane.tier, pane.Refresh);
        }
        if (GUIGrid.Button(4, Row, "Board"))
        {
            // The board is opened first; the generated players are then passed to its ShowPlayers.
            pane.ShowLeaderboardsAction();
            Versus.GenerateDebugLeaderboardPlayers(pane.tier, pane.leaderboardGroup.ShowPlayers);
        }
        if (GUIGrid.Button(5, Row, "Key"))
        {
            SocialPromotion.Keys.Add($"{GameEngine.Random.Range(1_000_000, 4_000_000)}");
        }
    }
}
