using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>A number of equal things that the player owns or is given.</summary>
public sealed class Item
{
    [JsonAlias("i")]
    public string id = "";

    [JsonAlias("q")]
    public int quantity;

    public Item()
    {
    }

    public Item(string id, int quantity)
    {
        this.id = id;
        this.quantity = quantity;
    }

    public Item Clone() => new(id, quantity);

    public override string ToString() => $"Item Id: {id}, Quantity: {quantity}";
}
