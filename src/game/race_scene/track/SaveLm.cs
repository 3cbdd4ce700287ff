using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Remembers where a renderer's baked light lies, however often the scene is built.</summary>
public sealed class SaveLm : Component
{
    public LMData lmdata;
    public MeshRenderer? rend;

    /// <summary>Which picture of baked light, and the part of it.</summary>
    public record struct LMData(int index, Vector4 offset);

    /// <summary>Finds the renderer on the component's object.</summary>
    public void Reset() => rend = GetComponent<MeshRenderer>();

    /// <summary>Notes what the renderer has now.</summary>
    public void GetData()
    {
        if (rend != null)
        {
            lmdata = new LMData(rend.LightmapIndex, rend.LightmapScaleOffset);
        }
    }

    protected override void OnStarted()
    {
        if (rend != null)
        {
            (rend.LightmapIndex, rend.LightmapScaleOffset) = (lmdata.index, lmdata.offset);
        }
    }
}
