namespace VortaRun.Engine;

/// <summary>Puts runs of mixed reading directions into the order in which they stand on the line.</summary>
internal static class ReadingOrder
{
    public static List<GlyphRun> ToVisual(List<GlyphRun> runs)
    {
        var order = new List<GlyphRun>(runs);
        var highest = runs.Count == 0 ? 0 : runs.Max(run => run.Level);
        for (var level = highest; level > 0; level--)
        {
            for (var start = 0; start < order.Count; start++)
            {
                var end = start;
                while (end < order.Count && order[end].Level >= level)
                {
                    end++;
                }
                order.Reverse(start, end - start);
                start = end;
            }
        }
        return order;
    }
}
