using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Puts a picture into a layer over or under others.</summary>
public sealed class SetSortingLayer : Component
{
    /// <summary>The renderer on the same object unless another is set.</summary>
    public Renderer? MyRenderer;

    public int MySortingLayer;
    public int MySortingOrderInLayer;

    public void SetLayer()
    {
        MyRenderer ??= GetComponent<Renderer>();
        if (MyRenderer != null)
        {
            (MyRenderer.SortingLayer, MyRenderer.SortingOrder) = (MySortingLayer, MySortingOrderInLayer);
        }
    }

    protected override void OnStarted() => SetLayer();
}
