namespace VortaRun.UI;

/// <summary>Something that uses the arrow keys itself; while it is there, they choose no buttons.</summary>
public interface IArrowKeyTaker;
