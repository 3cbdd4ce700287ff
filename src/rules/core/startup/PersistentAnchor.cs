using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The one object under which the managers live; it survives every change of scene.</summary>
public static class PersistentAnchor
{
    private static readonly PerRun<Transform> Anchor = new(Create);

    public static Transform Get() => Anchor.Value;

    private static Transform Create()
    {
        var anchor = new SceneObject("PersistentAnchor");
        anchor.Persist();
        return anchor.Transform;
    }
}
