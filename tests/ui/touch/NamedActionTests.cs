/*
 * Checks that MenuButton compares method name and screen as soon as either is set, so that a
 * misspelt name fails there and not at a press.
 */
using VortaRun.Engine;

namespace VortaRun.UI.Tests;

public sealed class NamedActionTests : GameFixture
{
    [Fact]
    public void A_button_refuses_a_method_that_its_screen_does_not_have()
    {
        var pane = new SceneObject("pane").AddComponent<TestPane>();
        var button = new SceneObject("button").AddComponent(new MenuButton { control = pane, methodToCall = nameof(TestPane.Count) });
        Assert.Throws<ArgumentException>(() => button.methodToCall = "Cuont");
        Assert.Throws<ArgumentException>(() => button.control = button);
        // A refused assignment leaves the earlier name in place.
        Assert.Equal(nameof(TestPane.Count), button.methodToCall);
    }
}
