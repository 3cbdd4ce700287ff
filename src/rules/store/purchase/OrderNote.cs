namespace VortaRun.Rules;

/// <summary>What the store keeps with an order for the game: what was sold, whatever the catalogue says when the goods are due.</summary>
/// <param name="ProductId">The catalogue's id; orders of earlier versions lack it.</param>
/// <param name="HasBetterOffer">The player was promised the larger amounts of a pack's last minutes.</param>
internal readonly record struct OrderNote(string ProductId, bool HasBetterOffer)
{
    private const string BetterOffer = "better_offer";
    private const char Separator = ';';

    public static OrderNote Read(string? payload)
    {
        var parts = (payload ?? "").Split(Separator);
        return new(parts[0], parts[^1] == BetterOffer);
    }

    public override string ToString() => HasBetterOffer ? $"{ProductId}{Separator}{BetterOffer}" : ProductId;
}
