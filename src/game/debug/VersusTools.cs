using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Versus;

/// <summary>Lets a developer change points and streak, and try opponents and a board that come from no backend.</summary>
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
            Versus.DebugSetStreak(pane.tier, (Versus.GetStreakStep(pane.tier) + 1) % (Versus.GetStreakMax(pane.tier) + 1));
            pane.Refresh();
        }
        if (GUIGrid.Button(3, Row, "Opponents"))
        {
            Versus.GetDebugReplays(pane.tier, pane.Refresh);
        }
        if (GUIGrid.Button(4, Row, "Board"))
        {
            pane.ShowLeaderboardsAction();
            Versus.GenerateDebugLeaderboardPlayers(pane.tier, pane.leaderboardGroup.ShowPlayers);
        }
    }
}
