/*
 * Stages the blueprint window for a tier 3 car that the sample player does not own and that has a
 * blueprint price. Show stocks the player's items before the menu is built, then hands the car to
 * a Visitor component, which opens the window 0.4 seconds after it starts and plays the clicks 0.6
 * seconds after that.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Studio;

/// <summary>The screen on which cars are put together, and what it asks.</summary>
internal static class BlueprintSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("blueprints-few", () => Show(owned: 7)),
        ("blueprints-none", () => Show(owned: 0, blank: 0)),
        ("blueprints-too-few", () => Show(owned: 3, presses: 1)),
        ("blueprints-complete", () => Show(owned: 99)),
        ("blueprints-assembled", () => Show(owned: 99, presses: 1)),
        ("blueprints-trade", () => Show(owned: 3, act: menu => menu.blueprintsWindow!.exchange.PressedAction())),
    ];

    private static void Show(int owned, int blank = 7, int presses = 0, Action<MenuControl>? act = null)
    {
        SamplePlayer.Create();
        PlayerData.AddItem(Blueprints.BlankBlueprintId, blank);
        var car = CarManager.Instance.GetCarsByTier("3", excludeOwned: true).First(item => item.HasBlueprintPrice());
        // Math.Min caps the count at what the car needs, so 99 gives a full set and nothing over
        // for a car that needs up to 99.
        PlayerData.AddItem(
            Blueprints.GetBlueprintData(item => item.carId == car.id)!.invId!, Math.Min(owned, car.blueprintCount));
        new SceneObject("visitor").AddComponent(new Visitor(MenuScene.Build(), car, presses, act));
    }

    private sealed class Visitor(MenuControl menu, CarData car, int presses, Action<MenuControl>? act) : Component
    {
        protected override void OnStarted() => Invoke(Open, 0.4f);

        private void Open()
        {
            menu.blueprintsWindow!.ShowCar(car);
            menu.ShowBlueprintsWindow();
            Invoke(Act, 0.6f);
        }

        private void Act()
        {
            for (var i = 0; i < presses; i++)
            {
                // Runs after the window is open, as the button acts on the car given to ShowCar.
                menu.blueprintsWindow!.AssemblyButtonClick();
            }
            act?.Invoke(menu);
        }
    }
}
