using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Stands for developers' language buttons, which make room for the settings.</summary>
public sealed class DebugLangButtons : Component
{
    private static readonly PerRun<DebugLangButtons?> Live = new(() => null);
    private static readonly PerRun<bool> Shown = new(() => true);

    public static DebugLangButtons? instance => Live.Value.IsAlive() ? Live.Value : null;

    public static bool show
    {
        get => Shown.Value;
        set => Shown.Value = value;
    }

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Object.Destroy();
            return;
        }
        Live.Value = this;
        Object.Persist();
    }
}
