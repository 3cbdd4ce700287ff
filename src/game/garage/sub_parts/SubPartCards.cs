using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The cards of loose parts on a screen, one for each single part; they are used again for the next parts.</summary>
internal sealed class SubPartCards(Func<SubPartDisplay> create)
{
    private readonly List<SubPartDisplay> displays = [];

    /// <summary>How many cards are in use.</summary>
    public int Count { get; private set; }

    public IEnumerable<SubPartDisplay> InUse => displays.Take(Count);

    /// <summary>Every single part among inventory items.</summary>
    public static IEnumerable<SubPart> PartsOf(IEnumerable<Item> items) => items
        .Select(item => (part: CarCatalogue.GetSubPart(item.id), item.quantity))
        .Where(item => item.part != null)
        .SelectMany(item => Enumerable.Repeat(item.part!, item.quantity));

    /// <summary>All loose parts that the player has.</summary>
    public static IEnumerable<Item> GetOwned() => PlayerData.GetItems(item => CarCatalogue.GetSubPart(item.id) != null);

    public void Show(IEnumerable<SubPart> parts)
    {
        Count = 0;
        foreach (var part in parts)
        {
            if (Count == displays.Count)
            {
                displays.Add(create());
            }
            displays[Count++].Set(part);
        }
        foreach (var unused in displays.Skip(Count))
        {
            unused.Object.SetActive(false);
        }
    }
}
