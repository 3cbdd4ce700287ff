using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Lays out the buttons and boxes of developers' tools in 14 columns and 10 rows over the picture.</summary>
public static class GUIGrid
{
    private const int Columns = 14;
    private const int Rows = 10;

    /// <summary>Fixed at first use, so that nothing moves while a tool is open.</summary>
    private static readonly PerRun<(int Width, int Height)> Cell = new(() => (Screen.Width / Columns, Screen.Height / Rows));

    /// <summary>True in the frame in which it is pressed.</summary>
    public static bool Button(int column, int row, string label) => Button(column, row, 1, 1, label);

    public static bool Button(int column, int row, int width, int height, string label) =>
        Overlay.Button(Area(column, row, width, height), label);

    /// <summary>True as long as it is held.</summary>
    public static bool RepeatButton(int column, int row, string label) => Overlay.RepeatButton(Area(column, row), label);

    public static void Box(int column, int row, string label) => Box(column, row, 1, 1, label);

    public static void Box(int column, int row, int width, int height, string label) =>
        Overlay.Box(Area(column, row, width, height), label);

    /// <summary>Gives the text back as it has been edited.</summary>
    public static string TextField(int column, int row, string text) => Overlay.TextField(Area(column, row), text);

    private static Rect Area(int column, int row, int width = 1, int height = 1)
    {
        var cell = Cell.Value;
        return new Rect(column * cell.Width, row * cell.Height, width * cell.Width, height * cell.Height);
    }
}
