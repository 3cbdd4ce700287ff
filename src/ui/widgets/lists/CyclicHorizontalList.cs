namespace VortaRun.UI;

/// <summary>A row without ends: whatever leaves on one side comes back on the other.</summary>
public class CyclicHorizontalList : HorizontalScrollList
{
    private const float HeldDamping = 0.7f;
    private const float FreeDamping = 0.9f;

    /// <summary>The way, in parts of an element, after which the far end moves round.</summary>
    private const float Imbalance = 0.75f;

    private int rightElementIndex;
    private int leftElementIndex;
    private float moveSinceBalance;
    private float lastCoord;

    /// <summary>The way once round the ring, after which every gap is like the others.</summary>
    private float Round => Pitch * ColumnCount;

    protected override bool HasEnds => false;

    /// <summary>Stands the second half of the elements before the first; called once all are there.</summary>
    public void BalanceList()
    {
        rightElementIndex = Count / 2;
        leftElementIndex = Wrap(rightElementIndex + 1);
        for (var i = rightElementIndex + 1; i < Count; i++)
        {
            Move(i, -Round);
        }
        (moveSinceBalance, lastCoord) = (0, 0);
    }

    public override void FocusElement(int index, bool respectBounds)
    {
        currentCoord = GetElementCoord(index);
        CloseRing();
        ApplyMove();
    }

    protected override void Step()
    {
        speed *= isHeld ? HeldDamping : FreeDamping;
        currentCoord += speed;
        CloseRing();
        ApplyMove();
    }

    /// <summary>Brings round what the last move has left too far behind.</summary>
    private void CloseRing()
    {
        moveSinceBalance += currentCoord - lastCoord;
        lastCoord = currentCoord;
        while (Count > 0 && MathF.Abs(moveSinceBalance) > Imbalance * Pitch)
        {
            Rebalance();
        }
    }

    private void Rebalance()
    {
        if (moveSinceBalance >= 0)
        {
            Move(rightElementIndex, -Round);
            leftElementIndex = rightElementIndex;
            rightElementIndex = Wrap(rightElementIndex - 1);
            moveSinceBalance -= Pitch;
        }
        else
        {
            Move(leftElementIndex, Round);
            rightElementIndex = leftElementIndex;
            leftElementIndex = Wrap(leftElementIndex + 1);
            moveSinceBalance += Pitch;
        }
    }

    private void Move(int element, float way)
    {
        var item = items[element];
        item.LocalPosition = item.LocalPosition with { X = item.LocalPosition.X + way };
    }
}
