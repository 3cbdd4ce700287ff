/*
 * Refills a scrolling list with one ColorPickerElement per colour and brings the selected one into
 * focus.
 */
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>A row of colours that comes to rest on the chosen one.</summary>
public sealed class ColorPicker : Component
{
    public required HorizontalScrollList list { get; init; }

    public void Init() => list.Init();

    public void LoadColors(IEnumerable<Color> colors, int selectedIndex)
    {
        list.Clear();
        foreach (var color in colors)
        {
            var element = new SceneObject("color").AddComponent(new ColorPickerElement());
            element.SetColor(color);
            list.AddElement(element.Transform);
        }
        // The end and the bounds depend on the elements just added, so they are brought up to date
        // before the list is moved to the selected index.
        list.RefreshEnd();
        list.MoveBoundsBack();
        list.ForceCurrentElement(selectedIndex, focus: true);
        list.Enabled = true;
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
