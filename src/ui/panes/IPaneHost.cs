using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The menu as its panes know it: it leads from one to the next.</summary>
public interface IPaneHost
{
    private static readonly PerRun<IPaneHost?> Live = new(() => null);

    static IPaneHost? Current
    {
        get => Live.Value;
        set => Live.Value = value;
    }

    void PaneShown(Pane pane);

    void PaneWillHide(Pane pane);

    void PaneHidden(Pane pane);

    void GoBack();
}
