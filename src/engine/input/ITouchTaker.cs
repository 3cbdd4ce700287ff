namespace VortaRun.Engine;

/// <summary>Who is offered a press first.</summary>
public enum TouchOrder
{
    /// <summary>What is drawn above everything.</summary>
    Overlay,

    Canvas,
}

/// <summary>Something that can keep a touch from the objects of the scene.</summary>
public interface ITouchTaker
{
    /// <summary>Offers a touch that has just begun; true keeps it from everyone behind.</summary>
    bool TryTake(Touch touch);

    /// <summary>Tells how a taken touch goes on, up to its end.</summary>
    void Follow(Touch touch);
}
