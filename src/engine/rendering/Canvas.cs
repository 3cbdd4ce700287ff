namespace VortaRun.Engine;

/// <summary>Everything below it is drawn in the order of the tree, at the canvas's own place among the others.</summary>
public sealed class Canvas : Component
{
    public int SortingLayer { get; set; }

    public int SortingOrder { get; set; }
}
