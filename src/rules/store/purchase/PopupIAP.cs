using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The offer gate: says of each product whether its offer may be shown.</summary>
public sealed class PopupIAP
{
    /// <summary>The resource path of the gate that ships with the game.</summary>
    public const string ResourcePath = "PopupIAP";

    private static readonly PerRun<PopupIAP?> Loaded = new(() => null);

    public List<PopupIAPItem> items = [];

    public static void InitFile()
    {
        Loaded.Value ??= GameEngine.Resources.Load<PopupIAP>(ResourcePath);
        if (Loaded.Value == null)
        {
            Log.Error("Error load PopupIAP.asset");
        }
    }

    /// <summary>Takes the gate that came with newer content.</summary>
    public static void Replace(PopupIAP gate) => Loaded.Value = gate;

    public static bool CanShow(string id)
    {
        InitFile();
        if (Loaded.Value?.Find(id) is not { } item)
        {
            Log.Error($"not found: {id}");
            return false;
        }
        Log.Info($"{(item.active ? "show" : "skip")} iap: {id}");
        return item.active;
    }

    /// <summary>Lets a product through for the rest of this run, unless the gate already knows it.</summary>
    public static void Add(string item_name, string shop_item_type = "")
    {
        InitFile();
        Loaded.Value?.Register(item_name, shop_item_type);
    }

    public void Register(string item_name, string shop_item_type = "")
    {
        if (item_name.Length > 0 && Find(item_name) == null)
        {
            items.Add(new PopupIAPItem { name = item_name, shop_item_type = shop_item_type, active = true });
        }
    }

    private PopupIAPItem? Find(string id) => items.Find(item => item.name == id);
}

/// <summary>What the offer gate knows of one product.</summary>
public sealed class PopupIAPItem
{
    public string name = "";
    public string shop_item_type = "";
    public bool active;
}
