/*
 * Builds a row of tier plates and shows which one is open. A press goes from a TierTab straight to
 * the onChange callback given to Build and changes nothing in the row itself; the owner answers by
 * calling Show, which stores the tier and repaints each plate. Tiers count from 1, which leaves 0
 * free to mean that none is singled out.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The plates of the five tiers, of which one is open.</summary>
public sealed class TierTabs : Component
{
    /// <summary>
    /// Opacity of a plate that is allowed but not open; a plate that is not allowed gets a third of
    /// it, 0.45 / 3 = 0.15.
    /// </summary>
    private const float Faded = 0.45f;

    private readonly List<TierTab> tabs = [];

    /// <summary>The open tier; 0 when cars of all tiers are shown.</summary>
    public int Selected { get; private set; }

    public static Stack Build(int count, Action<int> onChange, out TierTabs tabs)
    {
        var row = Ui.Row(10);
        tabs = row.Object.AddComponent<TierTabs>();
        // A count of 5 gives tiers 1 to 5, so the tab at index i stands for tier i + 1.
        for (var tier = 1; tier <= count; tier++)
        {
            tabs.tabs.Add(TierTab.Build(tier, onChange));
            row.Add(tabs.tabs[^1]);
        }
        return row;
    }

    /// <summary>
    /// Does not call onChange, so the owner can call it from that callback without a loop. With
    /// tier 0 no tab matches and all lines go dark. isAllowed is asked only about tabs that are not
    /// open.
    /// </summary>
    public void Show(int tier, Func<int, bool> isAllowed)
    {
        Selected = tier;
        foreach (var tab in tabs)
        {
            var isSelected = tab.tier == tier;
            tab.Background.Color = tab.Background.Color.WithAlpha(isSelected ? 0.16f : 0);
            tab.Line.Object.SetActive(isSelected);
            tab.Plate.Color = tab.Plate.Color.WithAlpha(isSelected ? 1 : isAllowed(tab.tier) ? Faded : Faded / 3);
        }
    }
}

/// <summary>The plate of one tier that can be pressed.</summary>
public sealed class TierTab : Pressable
{
    public int tier;
    public required Action<int> onChange;
    public required Surface Background;
    public required Picture Plate;
    public required Surface Line;

    public static TierTab Build(int tier, Action<int> onChange)
    {
        // Keeps the lamps of the hall out of the plates.
        var ground = Ui.Round(8, Palette.Night.WithAlpha(0.6f));
        // Starts fully transparent; Show raises it to 0.16 for the open tier. The ground behind it
        // is not kept on the tab, so its look stays fixed.
        var background = Ui.Round(8, Color.White.WithAlpha(0));
        var plate = Ui.Icon($"tier-{tier}", 38);
        var line = Ui.Round(1.5f, Palette.TierPlate(tier)).Sized(50, 3).At(UI.Anchor.Bottom);
        var tab = new SceneObject($"tier {tier}").AddComponent(
            new TierTab { tier = tier, onChange = onChange, Background = background, Plate = plate, Line = line, Width = 66, Height = 58 });
        foreach (var part in new Element[] { ground, background, plate, line })
        {
            tab.Add(part);
        }
        return tab.Calls(tab.PressedAction);
    }

    /// <summary>
    /// Reports the press whether or not the tier is open or allowed, so the receiver has to decide
    /// what to do with it.
    /// </summary>
    public void PressedAction() => onChange(tier);
}
